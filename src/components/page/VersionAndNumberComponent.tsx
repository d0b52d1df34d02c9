import { StyleSheet, Text } from 'react-native';
import { fonts } from '#/components/style/theme';
import { device } from '#/platform/device';
import { useAppSelector } from '#/store/store';

/** Which build runs, with the label of an over-the-air update that replaced parts of it. */
export function useVersion() {
  const label = useAppSelector((state) => state.app.codePushVersion);
  return `${device.version} (${[device.build, label].filter(Boolean).join(' ')})`;
}

export function VersionAndNumberComponent({ color }: { color: string }) {
  const version = useVersion();
  return (
    <Text style={[styles.line, { color }]} allowFontScaling={false}>
      {`Версия ${version}`}
    </Text>
  );
}

const styles = StyleSheet.create({
  line: { ...fonts.FONT_C13, textAlign: 'center' },
});
