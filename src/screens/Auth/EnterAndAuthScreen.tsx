/*
 * Lets the customer switch the PIN and, where findBiometry finds one, biometric sign-in. If a PIN
 * is set on arrival, the switches stay hidden until the first PinCodeModal accepts it. The second
 * modal takes a new PIN. The switches show what the security slice holds, so they move only once a
 * dispatch has changed it.
 */
import { useEffect, useState } from 'react';
import { FormSwitch } from '#/components/form/FormSwitch';
import { Page } from '#/components/page/Page';
import { PageContentBlock } from '#/components/page/PageContentBlock';
import { PageRow } from '#/components/rows/PageRow';
import { logEvent } from '#/core/analytics';
import { NavigationService } from '#/core/NavigationService';
import { clearSecurityData, savePin } from '#/store/slices/security';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { findBiometry } from './biometry';
import { PinCodeModal } from './PinCodeModal';

type Biometry = Awaited<ReturnType<typeof findBiometry>>;

export function EnterAndAuthScreen() {
  const security = useAppSelector((state) => state.security);
  const dispatch = useAppDispatch();
  const { enabled: hasPin, value: pin } = security.pinCode;
  // Only the first render's hasPin counts: setting a PIN later on this page does not lock it
  // again.
  const [isGranted, setGranted] = useState(!hasPin);
  const [isNewPinAsked, setNewPinAsked] = useState(false);
  const [biometry, setBiometry] = useState<Biometry>(null);

  useEffect(() => {
    // The answer comes after the first render; until then, or when it is null, the biometry row is
    // left out.
    findBiometry().then(setBiometry);
  }, []);

  const switchPin = (enable: boolean) => {
    // Switching on only opens the modal. hasPin stays false until a PIN is saved, so cancelling
    // leaves the switch off.
    if (enable) setNewPinAsked(true);
    else dispatch(clearSecurityData());
    logEvent('pin_code', { enable });
  };

  // The save action and the event name come with the biometry that was found, so this handler
  // needs no case for each kind.
  const switchBiometry = ({ save, event }: NonNullable<Biometry>, enable: boolean) => {
    dispatch(save({ enabled: enable }));
    logEvent(event, { enable });
  };

  return (
    <Page>
      {isGranted && (
        <>
          <PageContentBlock separated={!!biometry}>
            <PageRow
              title="Вход по пин-коду"
              iconName="user-padlock"
              isLastElement
              right={
                <FormSwitch label="Вход по пин-коду" value={hasPin} onValueChange={switchPin} />
              }
            />
          </PageContentBlock>
          {biometry && (
            <PageRow
              title={biometry.title}
              iconName={biometry.iconName}
              isLastElement
              right={
                <FormSwitch
                  label={biometry.title}
                  value={security[biometry.name].enabled}
                  disabled={!hasPin}
                  onValueChange={(enable) => switchBiometry(biometry, enable)}
                />
              }
            />
          )}
        </>
      )}
      <PinCodeModal
        visible={!isGranted}
        current={pin}
        onEntered={() => setGranted(true)}
        onCancel={NavigationService.goBack}
      />
      <PinCodeModal
        visible={isNewPinAsked}
        onEntered={(value) => {
          // Without `current` the modal has no PIN to compare with, and what it hands over is
          // stored as the new one.
          dispatch(savePin({ enabled: true, value }));
          setNewPinAsked(false);
        }}
        onCancel={() => setNewPinAsked(false)}
      />
    </Page>
  );
}
