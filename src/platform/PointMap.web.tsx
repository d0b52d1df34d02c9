/*
 * Shows the points on a Leaflet map in the browser, with pins drawn by React. The map is created
 * in an effect and kept in state, so that the pins and the effects for region and gestures follow
 * once it exists. Each Pin owns one marker and draws its children through a portal into the
 * element that Leaflet places.
 */
import { DivIcon, Map as LeafletMap, Marker, TileLayer } from 'leaflet';
import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { createPortal } from 'react-dom';
import { type MapPoint, type PointMapProps, type Region, ZOOM } from './pointMapProps';

const GESTURES = [
  'dragging',
  'touchZoom',
  'scrollWheelZoom',
  'doubleClickZoom',
  'keyboard',
] as const;

/** The map goes on behind the round corners of what covers its lower edge. */
const CORNERS = 20;

/** Room for a pin, which stands in the middle of the lower edge. */
const PIN_SIZE: [number, number] = [48, 56];

/**
 * Leaflet stacks markers by their height on the screen; this offset lifts the active one over its
 * neighbours.
 */
const ABOVE_OTHERS = 1000;

/** Of Leaflet's own sheet only what this map needs: the rest would be fetched at every start. */
const STYLE = `
  .leaflet-container { position: relative; overflow: hidden; touch-action: none; }
  .leaflet-pane, .leaflet-layer, .leaflet-tile-container, .leaflet-tile, .leaflet-marker-icon {
    position: absolute; left: 0; top: 0;
  }
  .leaflet-tile { visibility: hidden; user-select: none; }
  .leaflet-tile-loaded { visibility: inherit; }
  .leaflet-zoom-animated { transform-origin: 0 0; }
  .leaflet-zoom-anim .leaflet-zoom-animated { transition: transform 0.25s; }
  .leaflet-marker-icon {
    display: flex; flex-direction: column; justify-content: flex-end; cursor: pointer;
  }
  .leaflet-marker-pane { z-index: 1; }
  .leaflet-top { position: absolute; z-index: 2; right: 0; top: 0; }
  .leaflet-control-attribution { padding: 2px 6px; background: #fffc; font: 11px sans-serif; }
`;

/**
 * Needs a map that has a view already: Leaflet throws when asked for the centre before that.
 */
function regionOf(map: LeafletMap): Region {
  const { lat, lng } = map.getCenter();
  const bounds = map.getBounds();
  return {
    latitude: lat,
    longitude: lng,
    latitudeDelta: bounds.getNorth() - bounds.getSouth(),
    longitudeDelta: bounds.getEast() - bounds.getWest(),
  };
}

export function PointMap({
  points,
  activeId,
  renderPin,
  onPressPoint,
  region,
  onMoved,
  isEnabled,
  covered,
  tiles,
}: PointMapProps) {
  const box = useRef<HTMLDivElement>(null);
  const [map, setMap] = useState<LeafletMap>();
  // The listener below is attached once for each map, yet calls the latest onMoved: a new callback
  // doesn't rebuild the map.
  const tell = useEffectEvent(onMoved);

  useEffect(() => {
    if (!box.current) return;
    const created = new LeafletMap(box.current, {
      zoomControl: false,
      // The sheet over the map moves it by less than a whole step.
      zoomSnap: 0,
      minZoom: ZOOM.farthest,
      maxZoom: ZOOM.nearest,
    });
    created.attributionControl.setPrefix(false).setPosition('topright');
    new TileLayer(tiles, { attribution: '© OpenStreetMap' }).addTo(created);
    created.on('moveend', () => tell(regionOf(created)));
    setMap(created);
    // Leaflet refuses a container that still holds a map, so the old one goes before other tiles
    // bring a new one.
    return () => {
      created.remove();
    };
  }, [tiles]);

  // Deltas are whole spans, so half goes to each side: latitude 55 with a delta of 0.2 becomes
  // 54.9 to 55.1. This also gives a new map its first view, and the move is reported through
  // moveend too.
  useEffect(() => {
    const { latitude, longitude, latitudeDelta, longitudeDelta } = region;
    map?.fitBounds(
      [
        [latitude - latitudeDelta / 2, longitude - longitudeDelta / 2],
        [latitude + latitudeDelta / 2, longitude + longitudeDelta / 2],
      ],
      { animate: false },
    );
  }, [map, region]);

  useEffect(() => {
    for (const gesture of GESTURES) map?.[gesture][isEnabled ? 'enable' : 'disable']();
  }, [map, isEnabled]);

  // With 200 covered, the map ends 180 px above the lower edge.
  return (
    // Leaflet counts its layers from 200 up: they stay below what stands over the map.
    <div
      style={{ position: 'absolute', inset: `0 0 ${covered - CORNERS}px`, isolation: 'isolate' }}
    >
      <style>{STYLE}</style>
      <section ref={box} aria-label="Карта" style={{ height: '100%' }} />
      {map &&
        points.map((point) => (
          <Pin
            key={point.id}
            map={map}
            point={point}
            isActive={point.id === activeId}
            onPress={() => onPressPoint(point.id)}
          >
            {renderPin(point.id === activeId)}
          </Pin>
        ))}
    </div>
  );
}

interface PinProps {
  map: LeafletMap;
  point: MapPoint;
  isActive: boolean;
  onPress: () => void;
  children: ReactNode;
}

function makeMarker({ title, latitude, longitude }: MapPoint) {
  const place = document.createElement('div');
  const icon = new DivIcon({
    className: '',
    html: place,
    iconSize: PIN_SIZE,
    iconAnchor: [PIN_SIZE[0] / 2, PIN_SIZE[1]],
  });
  return { place, marker: new Marker([latitude, longitude], { icon, title }) };
}

function Pin({ map, point, isActive, onPress, children }: PinProps) {
  // Made once for each Pin, and so for each point id: a later render changes neither its place nor
  // its title.
  const [{ marker, place }] = useState(() => makeMarker(point));
  const press = useEffectEvent(onPress);

  // On a new map this runs before the region is set, as children's effects come first; Leaflet
  // holds the marker back until there is a view.
  useEffect(() => {
    marker.on('click', () => press()).addTo(map);
    return () => {
      marker.off().remove();
    };
  }, [map, marker]);

  useEffect(() => {
    marker.setZIndexOffset(isActive ? ABOVE_OTHERS : 0);
  }, [marker, isActive]);

  return createPortal(children, place);
}
