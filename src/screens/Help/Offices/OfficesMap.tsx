/*
 * Keeps a map of offices and a sheet in step. The chosen id decides which pin is active and which
 * office the sheet describes, while the region decides what the map shows. Moving the sheet up
 * saves the region on view and derives a shifted, closer one from it; bringing it down restores
 * the saved one. Offices come from the store, and their geometry from the model.
 */
import { useRef, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { IconButton } from '#/components/buttons/IconButton';
import { Page } from '#/components/page/Page';
import { Icon } from '#/components/pictures/Icon';
import { IconDisc } from '#/components/pictures/IconDisc';
import { StopSheet } from '#/components/sheets/StopSheet';
import { colors, fonts, inks, layout } from '#/components/style/theme';
import { AppConfig } from '#/core/api/AppConfig';
import { sameId } from '#/core/api/endpoint';
import type { Office, OfficeHours } from '#/core/api/records';
import { callPhone } from '#/core/callPhone';
import { holdTogether } from '#/core/holdTogether';
import { useParams } from '#/core/NavigationService';
import { PointMap } from '#/platform/PointMap';
import type { Region } from '#/platform/pointMapProps';
import { useOffices } from './MapButton';
import { officeFeatureIcon, pointsOf, regionAround, regionUnder, STOPS } from './officesModel';

/** All offices of the region on a map; the sheet over it tells about one of them. */
export function OfficesMap() {
  const { initialElement } = useParams('OfficesMap');
  const offices = useOffices() ?? [];
  const window = useWindowDimensions();
  // Stays 0 until the first layout. The map waits for it, because the covered strip is computed
  // from it: a page 700 high with the lowest stop at 496 has 204 covered.
  const [pageHeight, setPageHeight] = useState(0);
  // Distances from the top, so the last stop is the lowest one: a window 800 high gives 80, 320
  // and 496.
  const stops = STOPS.map((share) => share * window.height);
  const lowest = stops.at(-1) ?? 0;

  // The route parameter counts at the first draw only. With neither a parameter nor an office this
  // is undefined, and the page shows its empty text.
  const [activeId, setActiveId] = useState(initialElement ?? offices[0]?.id);
  // Points carry their ids as strings while offices keep them as they came, so ids are compared
  // through sameId and not with ===.
  const active = offices.find(({ id }) => sameId(id, activeId));
  const points = pointsOf(offices);
  // Gives undefined for an office that has no point, that is, one without usable coordinates.
  const regionOf = (id = activeId) => {
    const point = points.find((other) => sameId(other.id, id));
    return point && regionAround(point, window);
  };

  // If the chosen office has no place, the map starts at the first office that has one, though the
  // sheet still describes the chosen one. With no points at all there is no region and no map is
  // drawn.
  const [region, setRegion] = useState(() => regionOf() ?? regionOf(points[0]?.id));
  // A ref, since nothing drawn depends on it: it is read when the sheet starts to rise.
  const seen = useRef(region);
  // What the map showed before the sheet was drawn up, and shows again when the sheet is down.
  const [left, setLeft] = useState<Region>();

  // With the sheet up, the saved region has to move too; otherwise lowering the sheet would take
  // the map back to the previous office.
  const select = (id: string) => {
    setActiveId(id);
    setRegion(regionOf(id));
    if (left) setLeft(regionOf(id));
  };

  // Gets the sheet's top edge in the same units as the stops. In a window 800 high, a top of 408
  // is a share of 0.51, halfway from closed to half open, so the spans shrink to 0.9 of the saved
  // ones.
  const followSheet = (top: number) => {
    // The margin of 0.3 lets a position a fraction short of the stop count as down.
    const isDown = top > lowest - 0.3;
    // A sheet that rests at the bottom must not touch the region, or it would undo the customer's
    // own moves of the map.
    if (isDown && !left) return;
    // Later moves start from the saved region and not from the one on view, which is already
    // shifted; the shifts would add up otherwise.
    const from = left ?? seen.current;
    setLeft(isDown ? undefined : from);
    setRegion(from && regionUnder(from, top / window.height));
  };

  return (
    <Page scrolls={false} empty={!active && 'Нет офисов, соответствующих выбранным параметрам.'}>
      <View
        onLayout={({ nativeEvent }) => setPageHeight(nativeEvent.layout.height)}
        style={styles.page}
      >
        {region && pageHeight > 0 && (
          <PointMap
            points={points}
            activeId={String(activeId)}
            renderPin={(isActive) => <Pin isActive={isActive} />}
            onPressPoint={select}
            region={region}
            onMoved={(shown) => {
              seen.current = shown;
            }}
            isEnabled={!left}
            covered={Math.max(pageHeight - lowest, 0)}
            tiles={AppConfig.map_tiles}
            hasGoogleKey={!!AppConfig.google_maps_key}
          />
        )}
        <StopSheet stops={stops} onMove={followSheet}>
          {active && <OfficeInfo office={active} />}
        </StopSheet>
      </View>
    </Page>
  );
}

/**
 * The tip is a view without content: its coloured top border between two transparent side borders
 * makes a triangle 12 wide and 10 high.
 */
const Pin = ({ isActive }: { isActive: boolean }) => (
  <View style={styles.pin}>
    <View style={[styles.pinHead, isActive && styles.activePinHead]}>
      <Icon name="home" size={isActive ? 22 : 16} color={colors.WHITE} />
    </View>
    <View style={[styles.pinPoint, isActive && styles.activePinPoint]} />
  </View>
);

/**
 * Features may be missing altogether, and an entry lacking an id, code or name is left out.
 */
const OfficeInfo = ({ office: { address, individual, entity, features } }: { office: Office }) => (
  <View style={styles.info}>
    <Text role="heading" style={styles.address}>
      {holdTogether(address)}
    </Text>
    <View style={styles.contacts}>
      <OfficePhoneInfo title="Для физ. лиц" hours={individual} />
      <OfficePhoneInfo title="Для юр. лиц" hours={entity} />
    </View>
    <Text style={styles.caption}>Подробности об офисе</Text>
    {features
      ?.filter(({ id, code, name }) => id && code && name)
      .map(({ id, code, name }) => (
        <View key={id} style={styles.feature}>
          <IconDisc name={officeFeatureIcon(code)} size={16} disc={28} />
          <Text style={styles.featureText}>{name}</Text>
        </View>
      ))}
  </View>
);

/**
 * Needs both a phone and a schedule: hours without a number are not shown either. The lines serve
 * as keys, so they should differ from one another.
 */
function OfficePhoneInfo({ title, hours }: { title: string; hours?: OfficeHours | null }) {
  const { phone, schedule } = hours ?? {};
  if (!phone || !schedule) return null;
  return (
    <View style={styles.contact}>
      <IconButton
        name="phone-call"
        color={colors.WHITE}
        label={`Позвонить: ${title}`}
        onPress={() => callPhone(phone)}
        style={styles.call}
      />
      <View style={styles.hours}>
        <Text style={styles.who}>{title}</Text>
        {schedule.map((line) => (
          <Text key={line} style={styles.caption}>
            {line}
          </Text>
        ))}
      </View>
    </View>
  );
}

/**
 * The radius of 22 is half of the active head and more than half of the plain one, so both come
 * out round.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: colors.MAIN_GRAY },
  pin: { alignItems: 'center' },
  pinHead: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 32,
    height: 32,
    borderWidth: 2,
    borderColor: colors.WHITE,
    borderRadius: 22,
    backgroundColor: colors.SLATE_GRAY,
  },
  activePinHead: { width: 44, height: 44, backgroundColor: colors.CARROT_ORANGE },
  pinPoint: {
    marginTop: -3,
    borderTopWidth: 10,
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderTopColor: colors.SLATE_GRAY,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
  activePinPoint: { borderTopColor: colors.CARROT_ORANGE },
  info: { gap: 12, width: '100%', maxWidth: 640, paddingHorizontal: layout.PAGE_PADDING },
  address: { ...fonts.FONT_B17S, color: colors.GRAYISH_BLUE },
  contacts: { flexDirection: 'row', gap: 12 },
  contact: { flex: 1, flexDirection: 'row', gap: 8 },
  call: { alignSelf: 'flex-start', borderRadius: 22, backgroundColor: inks.GREEN },
  hours: { flex: 1, gap: 2 },
  who: { ...fonts.FONT_B15S, color: colors.GRAYISH_BLUE },
  caption: { ...fonts.FONT_C13, color: colors.BLACK_69 },
  feature: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  featureText: { ...fonts.FONT_B15R, flex: 1, color: colors.GRAYISH_BLUE },
});
