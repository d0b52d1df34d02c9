import type { IconName } from '#/components/pictures/glyphs';
import type { Office } from '#/core/api/records';
import type { MapPoint, Region } from '#/platform/pointMapProps';

const FEATURE_ICONS: Record<string, IconName> = {
  saturday: 'saturday-ru',
  shop: 'shopping-cart',
  pickup: 'pushcart',
  'self-service': 'room-plan',
  mobility: 'disabled-person',
};

export const officeFeatureIcon = (code: string) => FEATURE_ICONS[code] ?? 'font-awesome-flag';

/** An office whose place is unknown stands in the list only. */
export const pointsOf = (offices: Office[]): MapPoint[] =>
  offices
    .map(({ id, address, lat, lon }) => ({
      id: String(id),
      title: address,
      latitude: Number(lat),
      longitude: Number(lon),
    }))
    .filter(({ latitude, longitude }) => latitude && longitude);

const SPAN = 0.0922;

/** As much around a place as a walk or a short drive takes. */
export const regionAround = (
  { latitude, longitude }: MapPoint,
  window: { width: number; height: number },
): Region => ({
  latitude,
  longitude,
  latitudeDelta: SPAN,
  longitudeDelta: (SPAN * window.width) / window.height,
});

const OPEN = 0.1;
const HALF_OPEN = 0.4;
const CLOSED = 0.62;

/** Where the sheet's upper edge rests, as shares of the window's height. */
export const STOPS = [OPEN, HALF_OPEN, CLOSED];

/** How much of the way is done, from 0 to 1. */
const progress = (place: number, from: number, to: number) =>
  Math.min(Math.max((place - from) / (to - from), 0), 1);

/** What the map shows under the sheet: the place stays in sight when the sheet is drawn up. */
export function regionUnder(region: Region, sheetTop: number): Region {
  const toHalf = progress(sheetTop, CLOSED, HALF_OPEN);
  const toOpen = progress(sheetTop, HALF_OPEN, OPEN);
  const zoom = 1 - 0.2 * toHalf;
  return {
    latitude: region.latitude - region.latitudeDelta * (0.1375 * toHalf + 0.05 * toOpen),
    longitude: region.longitude,
    latitudeDelta: region.latitudeDelta * zoom,
    longitudeDelta: region.longitudeDelta * zoom,
  };
}
