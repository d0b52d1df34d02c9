/**
 * Browsers get no torch: permission is refused and nothing is drawn.
 */
export const hasTorch = false;
export const allowTorch = async () => false;
export const TorchLight = () => null;
