import { type ReactNode, useRef, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { colors, fonts } from '#/components/style/theme';
import { ScrollArea } from './ScrollArea';

interface Props {
  /** Names of the pages, from left to right. */
  titles: string[];
  index: number;
  onChange: (index: number) => void;
  renderPage: (index: number) => ReactNode;
  /** What the arrows do, for those who don't see them. */
  labels?: [back: string, on: string];
}

/** Pages beside each other, such as the months of a history: swiped, or turned by the arrows. */
export function Pager({
  titles,
  index,
  onChange,
  renderPage,
  labels: [back, on] = ['Предыдущий период', 'Следующий период'],
}: Props) {
  const list = useRef<FlatList>(null);
  const [width, setWidth] = useState(0);

  const arrow = (side: 'left' | 'right', label: string, to: number) => (
    <IconButton
      name={`chevron-${side}`}
      color={colors.CARROT_ORANGE}
      label={label}
      disabled={!titles[to]}
      onPress={() => list.current?.scrollToIndex({ index: to })}
    />
  );

  return (
    <View style={styles.pager} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <View style={styles.bar}>
        {arrow('left', back, index - 1)}
        <Text role="heading" numberOfLines={1} style={styles.title}>
          {titles[index]}
        </Text>
        {arrow('right', on, index + 1)}
      </View>
      {width > 0 && (
        <FlatList
          // Another width means other places to stop at.
          key={width}
          ref={list}
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          data={titles}
          keyExtractor={(_, place) => String(place)}
          initialScrollIndex={index}
          getItemLayout={(_, place) => ({ index: place, length: width, offset: width * place })}
          initialNumToRender={1}
          windowSize={3}
          scrollEventThrottle={50}
          onScroll={({ nativeEvent: { contentOffset, layoutMeasurement } }) => {
            // Browsers also report when the window has changed or the page has gone.
            if (Math.abs(layoutMeasurement.width - width) > 1) return;
            const nearest = Math.round(contentOffset.x / width);
            if (nearest !== index && titles[nearest]) onChange(nearest);
          }}
          renderItem={({ index: place }) => (
            <View {...{ inert: place !== index }} aria-hidden={place !== index} style={{ width }}>
              <ScrollArea contentContainerStyle={styles.page}>{renderPage(place)}</ScrollArea>
            </View>
          )}
          extraData={index}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  pager: { flex: 1 },
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 4 },
  title: { ...fonts.FONT_B17S, flex: 1, color: colors.GRAYISH_BLUE, textAlign: 'center' },
  page: { flexGrow: 1 },
});
