import { Button } from '#/components/buttons/Button';
import { device } from '#/platform/device';
import { openLink } from '#/platform/links';

/** For pages that a browser won't show inside another one. */
export const OpenInNewTab = ({ url }: { url: string }) =>
  device.isWeb && <Button inverted title="Открыть в новой вкладке" onPress={() => openLink(url)} />;
