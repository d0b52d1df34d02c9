import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PageRow } from '#/components/rows/PageRow';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { KvApi } from '#/core/api/KvApi';
import type { MeterModel } from '#/core/api/records';
import { quietly } from '#/store/request';

const SHORTEST_SEARCH = 4;
const SHOWN_HITS = 4;
const PAUSE = 1000;
const RETRY_DELAY = 2000;

/** Of two texts that were typed on in one go, one begins with the other. */
const isSameSearch = (one: string, other: string) => one.startsWith(other) || other.startsWith(one);

/** What the catalogue of devices knows under a typed name, unless it's the one already chosen. */
export function useDeviceCatalogue(name: string, chosen: string) {
  const [found, setFound] = useState<{ name: string; models: MeterModel[]; makers: string[] }>();
  const isSearched = name.length >= SHORTEST_SEARCH && name !== chosen;

  useEffect(() => {
    if (!isSearched) return;
    let isWanted = true;
    const search = async () => {
      const answer = await quietly(KvApi.getMeterDevicesByName({ name }));
      if (!isWanted) return;
      if (!answer) {
        // Hits of the same search stay; without any there is still the way to an appeal.
        setFound((last) =>
          last && isSameSearch(last.name, name) ? last : { name, models: [], makers: [] },
        );
        timer = setTimeout(search, RETRY_DELAY);
        return;
      }
      const { model = [], manufacturer = [] } = answer.content;
      setFound({
        name,
        models: model.slice(0, SHOWN_HITS),
        makers: manufacturer.slice(0, SHOWN_HITS).map((maker) => maker.manufacturer_descr),
      });
    };
    let timer = setTimeout(search, PAUSE);
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [name, isSearched]);

  return isSearched && found && isSameSearch(found.name, name) ? found : undefined;
}

interface HitsProps {
  title: string;
  hits?: { name: string; choose: () => void }[];
}

/** What the catalogue offers for a typed name. */
export function DeviceHits({ title, hits = [] }: HitsProps) {
  if (!hits.length) return null;
  return (
    <View>
      <Text style={styles.caption}>{title}</Text>
      {hits.map(({ name, choose }, index) => (
        <PageRow
          // Several makers may use one name; none moves.
          key={index}
          title={name}
          titleStyle={styles.link}
          isLastElement={index === hits.length - 1}
          onPress={choose}
          style={styles.hit}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  caption: { ...fonts.FONT_C14, paddingTop: 12, color: colors.BLACK_69 },
  link: { color: inks.ORANGE },
  hit: { marginHorizontal: -layout.PAGE_PADDING },
});
