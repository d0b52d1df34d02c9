/*
 * Turns an amount per service into a ring of coloured slices, with an icon on each one that is
 * wide enough. The amounts become angles, and each pair of angles gives the path, the centre and
 * the spoken text of a slice. The SVG draws the paths, while the icons are plain views laid over
 * it. Both measure from the middle of the ring, so a centroid can shift an icon as it is. When no
 * slice is left, a full ring with a roof icon stands in.
 */
import { arc, pie } from 'd3-shape';
import { StyleSheet, View } from 'react-native';
import { Path, Svg } from 'react-native-svg';
import type { IconName } from '#/components/pictures/glyphs';
import { Icon } from '#/components/pictures/Icon';
import { serviceLook } from '#/components/style/servicePresentation';
import { colors } from '#/components/style/theme';
import { type Id, sameId } from '#/core/api/endpoint';
import type { Named } from '#/core/api/records';

interface Props<Service extends Named> {
  services: Service[];
  valueAccessor: (service: Service) => number;
  selectedId?: Id;
  onItemPress: (service: Service) => void;
}

interface Slice {
  startAngle: number;
  endAngle: number;
}

const SIZE = 180;
const GLYPH = 18;

const ring = arc<Slice>().innerRadius(36).outerRadius(72);
/**
 * Thicker and further out than the ordinary ring: 42 to 90 instead of 36 to 72. Its outer edge
 * just touches the border of the drawing, so a larger radius here would be cut off unless SIZE
 * grows too.
 */
const selectedRing = arc<Slice>()
  .innerRadius(42)
  .outerRadius(SIZE / 2);

const fullRing = { startAngle: 0, endAngle: 2 * Math.PI };

/**
 * The shares of services as a ring. Pressing a slice is a short cut: pages list the services as
 * rows that do the same, also for those who use a keyboard or don't see the ring.
 */
export function ServiceDiagram<Service extends Named>({
  services,
  valueAccessor,
  selectedId,
  onItemPress,
}: Props<Service>) {
  // Without sort(null) d3 would order the slices by amount; this keeps the order of services.
  // Amounts of zero or less are dropped first, so an empty result means there is nothing to draw.
  const slices = pie<Service>()
    .sort(null)
    .value(valueAccessor)(services.filter((service) => valueAccessor(service) > 0))
    .map(({ data, startAngle, endAngle }) => {
      const isSelected = sameId(data.id, selectedId);
      const shape = isSelected ? selectedRing : ring;
      // Amounts of 30 and 10 give the first slice 1.5π of 2π, a share of 0.75, read out as 75 %.
      // Each share is rounded by itself, so three equal ones read 33 % and don't add up to 100.
      const share = (endAngle - startAngle) / (2 * Math.PI);
      return {
        service: data,
        gap: isSelected ? 3 : 1.5,
        look: serviceLook(data.code),
        path: shape({ startAngle, endAngle }) ?? '',
        centre: shape.centroid({ startAngle, endAngle }),
        hasGlyph: share > 0.06,
        text: `${data.name}: ${Math.round(share * 100)} %`,
      };
    });

  return (
    <View
      accessible
      role="img"
      aria-label={slices.map(({ text }) => text).join(', ') || 'Нет услуг'}
      style={styles.chart}
    >
      <Svg
        aria-hidden
        width={SIZE}
        height={SIZE}
        viewBox={`${-SIZE / 2} ${-SIZE / 2} ${SIZE} ${SIZE}`}
      >
        {slices.map(({ service, look, path, gap }) => (
          <Path
            key={service.id}
            d={path}
            fill={look.iconBackgroundColor}
            stroke={colors.WHITE}
            strokeWidth={gap}
            onPress={() => onItemPress(service)}
          />
        ))}
        {!slices.length && <Path d={ring(fullRing) ?? ''} fill={colors.OTHERS_SERVICES} />}
      </Svg>
      {slices.map(
        ({ service, look, centre, hasGlyph }) =>
          hasGlyph && <Glyph key={service.id} name={look.iconName} centre={centre} />,
      )}
      {!slices.length && <Glyph name="home-roof" centre={ring.centroid(fullRing)} />}
    </View>
  );
}

/**
 * Lies over the slices, so it lets presses through to the path below. Unshifted, its middle is at
 * 81 + 9 = 90, the centre of the ring.
 */
const Glyph = ({ name, centre: [x, y] }: { name: IconName; centre: [number, number] }) => (
  <View
    pointerEvents="none"
    style={[styles.glyph, { transform: [{ translateX: x }, { translateY: y }] }]}
  >
    <Icon name={name} size={GLYPH} color={colors.WHITE} />
  </View>
);

const styles = StyleSheet.create({
  chart: { alignSelf: 'center', width: SIZE, height: SIZE },
  glyph: { position: 'absolute', top: (SIZE - GLYPH) / 2, left: (SIZE - GLYPH) / 2 },
});
