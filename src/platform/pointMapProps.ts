import type { ReactNode } from 'react';

/** In degrees: the middle and how much is seen around it. */
export interface Region {
  latitude: number;
  longitude: number;
  latitudeDelta: number;
  longitudeDelta: number;
}

export interface MapPoint {
  id: string;
  /** For those who don't see the picture. */
  title: string;
  latitude: number;
  longitude: number;
}

export interface PointMapProps {
  points: MapPoint[];
  activeId: string;
  /** Marks a point: the middle of its lower edge stands on the place. */
  renderPin: (isActive: boolean) => ReactNode;
  onPressPoint: (id: string) => void;
  /** The map goes there at once whenever it is given another record. */
  region: Region;
  /** What the map shows now, whoever moved it. */
  onMoved: (region: Region) => void;
  /** Whether the customer may move the map. */
  isEnabled: boolean;
  /** Height at the lower edge that something covers. */
  covered: number;
  /** Where browsers find the pictures of the map. */
  tiles: string;
  /** The build has a key for Google's map; iPhones otherwise take their own. */
  hasGoogleKey: boolean;
}

export const ZOOM = { farthest: 4, nearest: 18 };
