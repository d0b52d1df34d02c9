import { StyleSheet, View } from 'react-native';
import { PageContentTitle } from '#/components/page/PageContentTitle';
import { layout } from '#/components/style/theme';
import { InfoRow } from './InfoRow';

interface Props {
  title?: string;
  /** What each entry is, and what it says. */
  rows: [title: string, body: string | null | undefined][];
}

/** A page that only informs is made of these. */
export const InfoBlock = ({ title, rows }: Props) => (
  <View>
    {title && <PageContentTitle title={title} />}
    <View style={styles.rows}>
      {rows.map(([name, body]) => (
        <InfoRow key={name} title={name} body={body} />
      ))}
    </View>
  </View>
);

const styles = StyleSheet.create({
  rows: { padding: layout.PAGE_PADDING, paddingBottom: 0 },
});
