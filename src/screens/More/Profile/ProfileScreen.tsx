/*
 * Shows and edits the customer's general data once the whole profile is in the store. Edits are
 * collected in changes and laid over the stored values for display. An organisation saves them all
 * directly, while a person's save sends two requests side by side: a direct one, and an appeal
 * with proofs for the data that the office must examine. Whatever failed stays in changes for
 * another try. Fields in a new ticket are locked, and changes it has already settled are dropped
 * when the ticket is updated.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Button } from '#/components/buttons/Button';
import { idsOf, useAttachments } from '#/components/form/attachments';
import { InputBranch } from '#/components/form/InputBranch';
import { InputRadioButton } from '#/components/form/InputChoice';
import { InputField } from '#/components/form/InputField';
import { InputPicker } from '#/components/form/InputPicker';
import { useThanks } from '#/components/messages/useThanks';
import { withLoading } from '#/components/page/LoadingOverlay';
import { Page } from '#/components/page/Page';
import { useLoaded } from '#/components/page/useLoaded';
import { colors, fonts, layout } from '#/components/style/theme';
import { sameId } from '#/core/api/endpoint';
import { failureText, fieldErrorsOf, isCancelled } from '#/core/api/failure';
import { KvApi } from '#/core/api/KvApi';
import { showFailure } from '#/core/showFailure';
import { ask } from '#/platform/dialog';
import { quietly } from '#/store/request';
import { fetchProfile, saveProfile } from '#/store/slices/profile';
import { useAppDispatch, useAppSelector } from '#/store/store';
import { LockedText, PersonFields } from './PersonFields';
import { PictureField } from './PictureField';
import { PendingNotice, THANKS, ThanksSheet } from './ProfileNotices';
import { notExamined, profileAppeal } from './profileAppeal';
import {
  canSave,
  directChanges,
  hasDirectChange,
  type ProfileChanges,
  personalChanges,
  profileData,
  sexes,
  timeZones,
} from './profileForm';

const SAVED = 'Данные успешно сохранены';

const CONSENT =
  'Подтверждаю полноту и достоверность указанных мною сведений. Настоящим я даю согласие АО «Корвилан» на обработку моих персональных данных, включая сбор, систематизацию, накопление, хранение, уточнение (обновление, изменение), использование, предоставление (в том числе передачу), обезличивание, блокирование, уничтожение персональных данных с использованием как автоматизированной информационной системы, так и бумажных носителей. Цель обработки персональных данных: исполнение договора, содержащего положения о предоставлении коммунальных услуг';

/** The customer's general data. The first answers bring only a part of them. */
export function ProfileScreen() {
  const dispatch = useAppDispatch();
  const isPartial = useAppSelector((state) => state.profile.client.isPartial);
  const load = async () => {
    // fetchProfile reports a failure by its result; useLoaded is told of it by a throw.
    if (!(await dispatch(fetchProfile()))) throw new Error('No profile');
  };
  const page = useLoaded(!isPartial, load, { failure: 'Не удалось загрузить профиль' });
  // The form is mounted only with a complete profile, so its state never starts from half the
  // data.
  return isPartial ? <Page {...page} /> : <ProfileForm />;
}

/** The phone for the office's questions; without it the appeal goes all the same. */
function useContactPhone(isNeeded: boolean) {
  const [phone, setPhone] = useState<string>();
  useEffect(() => {
    // Organisations send no appeal and so don't need the phone.
    if (!isNeeded) return;
    // A failed request is swallowed on purpose: the phone just stays undefined.
    KvApi.ticketForm().then(
      ({ content }) => setPhone(content.user.contacts.phone),
      () => {},
    );
  }, [isNeeded]);
  return phone;
}

function ProfileForm() {
  const dispatch = useAppDispatch();
  const isEntity = useAppSelector((state) => state.main.isEntity);
  const { client, ticket } = useAppSelector((state) => state.profile);
  const thank = useThanks();
  const phone = useContactPhone(!isEntity);
  // Only a ticket with the status 'new' locks fields; with any other status they are open again.
  const pendingFields = ticket?.status === 'new' ? ticket.fields : undefined;

  const [isEditing, setEditing] = useState(false);
  // Holds only what has been touched, so an empty object means that nothing waits to be saved.
  const [changes, setChanges] = useState<ProfileChanges>({});
  const [isUploading, setUploading] = useState(false);
  // One value for both notices, so they can't be open together.
  const [opened, setOpened] = useState<'pending' | 'thanks'>();
  const attachments = useAttachments<'proof'>();
  const proofs = attachments.places.proof ?? [];

  const stored = profileData(client);
  // Changes win over stored values, one level deep. Where nothing was touched, a reloaded profile
  // shows through at once.
  const data = { ...stored, ...changes };

  // What can be chosen without "Изменить" begins a change too, or it could not be saved.
  const change = (changed: ProfileChanges) => {
    setEditing(true);
    // Built on the former state, not on the changes of this render: a picture's upload ends long
    // after it began, and what was typed meanwhile would otherwise be lost.
    setChanges((former) => ({ ...former, ...changed }));
  };

  const hasPersonal = (some: ProfileChanges) => Object.keys(personalChanges(some)).length > 0;
  // An effect event sees the latest changes and client without being a reason to run again, so
  // typing doesn't set it off.
  const dropExamined = useEffectEvent(() => {
    if (!pendingFields || !hasPersonal(changes)) return;
    const left = notExamined(changes, client, pendingFields);
    setChanges(left);
    // The proofs belong to the personal changes and go when the last of those has gone.
    if (!hasPersonal(left)) attachments.clear();
  });
  // Runs on mount and whenever the store holds another ticket object, as it may after a reload of
  // the profile.
  useEffect(() => dropExamined(), [ticket]);

  const edit = () => {
    setEditing(true);
    // An appeal that seemed to fail may have arrived, and the profile may not have been reloaded.
    if (hasPersonal(changes)) dispatch(fetchProfile());
    // The customer learns first which fields will stay locked while editing.
    if (pendingFields) setOpened('pending');
  };

  const saveDirectly = () => {
    // The names are locked on this page, so they are taken as stored; the other four carry the
    // changes. All seven are sent each time, touched or not.
    const { surname, name, patronymic } = client;
    const { avatar, branch_code, sex, timezone } = data;
    return dispatch(saveProfile({ surname, name, patronymic, avatar, branch_code, sex, timezone }));
  };

  const saveOrganization = async () => {
    try {
      await withLoading(saveDirectly);
    } catch (error) {
      // A cancelled request is no error to report; the changes stay as they are.
      if (isCancelled(error)) return;
      // Messages of single fields go below the general one, joined by a comma and a line break.
      // Two fields with one message each give two lines, and filter drops an empty part so that no
      // blank line remains.
      const named = Object.values(fieldErrorsOf(error)).flat().join(',\n');
      ask({ title: 'Ошибка', text: [failureText(error), named].filter(Boolean).join('\n') });
      return;
    }
    // Cleared only after success, so a failed save can be repeated with the same changes.
    setChanges({});
    ask({ title: SAVED });
  };

  /** Some data change at once, others after the office has seen the proof: each has its own word. */
  const savePerson = async () => {
    // Worked out before changes is replaced, since it is needed again after the answers.
    const personal = personalChanges(changes);
    const appeal = profileAppeal(changes, {
      client,
      phone,
      files: idsOf(proofs),
      pendingFields: pendingFields ?? [],
    });
    // allSettled waits for both answers and doesn't reject if one request fails, so each outcome
    // can be handled on its own.
    const outcomes = await quietly(
      withLoading(() => Promise.allSettled([saveDirectly(), KvApi.createTicket(appeal)])),
    );
    // A second press, while the first one is being answered.
    if (!outcomes) return;
    const [direct, sending] = outcomes;
    // The two outcomes decide what stays in changes. If the direct save worked and the appeal
    // failed, the personal part is left; the other way round, the direct part. With both done it
    // is empty, as spreading false adds nothing.
    const isSaved = direct.status === 'fulfilled';
    const isSent = sending.status === 'fulfilled';

    // What has arrived is not sent again.
    setChanges({ ...(!isSaved && directChanges(changes)), ...(!isSent && personal) });
    // After a failed appeal the proofs stay, ready for the next try.
    if (isSent) attachments.clear();
    setEditing(false);

    // The direct request goes out even if nothing in it was changed, so its failure is worth
    // telling only when something was. changes is still the value from before setChanges here. The
    // await keeps a second message from covering the first.
    if (!isSaved && hasDirectChange(changes, stored)) await showFailure(direct.reason);
    if (!isSent) {
      if (!isCancelled(sending.reason)) await ask({ title: failureText(sending.reason) });
    } else if (hasPersonal(personal)) {
      // Thanks are due only if the appeal carried personal data; otherwise a successful direct
      // save gets the plain message.
      thank(THANKS, () => setOpened('thanks'));
    } else if (isSaved) ask({ title: SAVED });
    // Only now: the answer may still hold the former values of what was refused.
    dispatch(fetchProfile());
  };

  return (
    <Page
      footer={
        <View style={styles.buttons}>
          {isEditing ? (
            <>
              <Button
                title="Сохранить"
                disabled={isUploading || !canSave(changes, stored, proofs)}
                onPress={isEntity ? saveOrganization : savePerson}
                style={styles.save}
              />
              <Button
                inverted
                title="Отмена"
                onPress={() => setEditing(false)}
                style={styles.cancel}
              />
            </>
          ) : (
            <Button title="Изменить" onPress={edit} style={styles.save} />
          )}
        </View>
      }
    >
      <View style={styles.content}>
        <PictureField
          value={data.avatar.uri}
          onChange={(avatar) => change({ avatar })}
          onUpload={setUploading}
          isEditing={isEditing}
        />
        {pendingFields && (
          <Text style={styles.notice}>
            Переданные личные данные владельца лицевого счета находятся в обработке.
          </Text>
        )}
        <LockedText title="Фамилия" value={client.surname} pendingFields={pendingFields} />
        <LockedText title="Имя" value={client.name} pendingFields={pendingFields} />
        <LockedText title="Отчество" value={client.patronymic} pendingFields={pendingFields} />
        {!isEntity && (
          <>
            <PersonFields
              data={data}
              stored={stored}
              onChange={change}
              isEditing={isEditing}
              pendingFields={pendingFields}
              attachments={attachments}
            />
            <InputField title="Пол">
              <View role="radiogroup" style={styles.sexes}>
                {sexes.map(({ id, title }) => (
                  <View key={id} style={styles.sex}>
                    <InputRadioButton
                      text={title}
                      value={data.sex === id}
                      onClick={() => change({ sex: id })}
                      disabled={!isEditing}
                    />
                  </View>
                ))}
              </View>
            </InputField>
          </>
        )}
        <InputPicker
          title="Часовой пояс"
          placeholder="Укажите часовой пояс"
          data={timeZones}
          value={timeZones.find(({ id }) => sameId(id, data.timezone))}
          onChange={({ id }) => change({ timezone: id })}
          disabled={!isEditing}
          backlightField={isEditing && sameId(data.timezone, stored.timezone)}
        />
        {isEntity ? (
          <InputBranch
            title="Укажите регион"
            placeholder="Укажите филиал"
            value={data.branch_code ?? ''}
            onValueChange={({ code }) => change({ branch_code: code })}
          />
        ) : (
          <Text style={styles.consent}>{CONSENT}</Text>
        )}
      </View>
      <PendingNotice
        visible={opened === 'pending'}
        onClose={() => setOpened(undefined)}
        fields={pendingFields}
      />
      <ThanksSheet visible={opened === 'thanks'} onClose={() => setOpened(undefined)} />
    </Page>
  );
}

/**
 * save and cancel share the row 2 to 1: at the full 440, less the gap of 8, that is 288 and 144. A
 * lone "Изменить" with the save style fills the row.
 */
const styles = StyleSheet.create({
  content: {
    alignSelf: 'center',
    width: '100%',
    maxWidth: 640,
    paddingHorizontal: layout.PAGE_PADDING,
    paddingBottom: 24,
  },
  notice: { ...fonts.FONT_C14, marginTop: 24, color: colors.BLACK_69 },
  sexes: { flexDirection: 'row', gap: layout.PAGE_PADDING, marginTop: 4 },
  sex: { flex: 1 },
  consent: { ...fonts.FONT_C13, marginTop: 24, color: colors.BLACK_69 },
  buttons: { flexDirection: 'row', gap: 8, width: '100%', maxWidth: 440 },
  save: { flex: 2 },
  cancel: { flex: 1 },
});
