import { Camera, CameraView } from 'expo-camera';
import { PermissionsAndroid, StyleSheet, View } from 'react-native';
import { device } from './device';

export const hasTorch = true;

/** Resolves with whether the torch may be used; the system asks the customer once. */
export async function allowTorch(): Promise<boolean> {
  if (device.os === 'ios') return (await Camera.requestCameraPermissionsAsync()).granted;
  const answer = await PermissionsAndroid.request('android.permission.CAMERA', {
    title: 'Разрешение камеры',
    message: 'Необходимо разрешить использование камеры, чтобы использовать фонарик',
    buttonPositive: 'ОК',
  });
  return answer === 'granted';
}

/** Shines as long as it is drawn: phones light their torch for a camera that is in use. */
export const TorchLight = () => (
  <View pointerEvents="none" style={styles.unseen}>
    <CameraView enableTorch style={StyleSheet.absoluteFill} />
  </View>
);

const styles = StyleSheet.create({
  unseen: { position: 'absolute', width: 1, height: 1, opacity: 0 },
});
