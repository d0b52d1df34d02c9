/*
 * Draws the points as pins on the phone's native map and reports where the map comes to rest. The
 * map holds its own position: region sets it at the start and again whenever a new object arrives,
 * and movement comes back through onMoved. Which point is active is the caller's to keep; a press
 * only hands over the id.
 */
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import MapView, { Marker, PROVIDER_DEFAULT, PROVIDER_GOOGLE } from 'react-native-maps';
import { type PointMapProps, ZOOM } from './pointMapProps';

export function PointMap({
  points,
  activeId,
  renderPin,
  onPressPoint,
  region,
  onMoved,
  isEnabled,
  covered,
  hasGoogleKey,
}: PointMapProps) {
  const map = useRef<MapView>(null);
  // The initialRegion below counts only at mounting, so later regions are applied here, without
  // animation. They are compared by identity: an equal region in a new object moves the map back
  // as well.
  useEffect(() => map.current?.animateToRegion(region, 0), [region]);

  return (
    <MapView
      ref={map}
      provider={hasGoogleKey ? PROVIDER_GOOGLE : PROVIDER_DEFAULT}
      initialRegion={region}
      onRegionChangeComplete={onMoved}
      minZoomLevel={ZOOM.farthest}
      maxZoomLevel={ZOOM.nearest}
      mapPadding={{ top: 0, left: 0, right: 0, bottom: covered }}
      scrollEnabled={isEnabled}
      zoomEnabled={isEnabled}
      pitchEnabled={isEnabled}
      moveOnMarkerPress={false}
      toolbarEnabled={false}
      showsCompass={false}
      showsIndoors={false}
      showsMyLocationButton={false}
      showsPointsOfInterests={false}
      showsScale={false}
      showsTraffic={false}
      zoomControlEnabled={false}
      style={StyleSheet.absoluteFill}
    >
      {points.map(({ id, title, latitude, longitude }) => (
        <Marker
          // A pin is drawn once: another look needs another marker.
          key={`${id} ${id === activeId}`}
          accessibilityLabel={title}
          coordinate={{ latitude, longitude }}
          anchor={{ x: 0.5, y: 1 }}
          zIndex={id === activeId ? 1 : 0}
          tracksViewChanges={false}
          onPress={() => onPressPoint(id)}
        >
          {renderPin(id === activeId)}
        </Marker>
      ))}
    </MapView>
  );
}
