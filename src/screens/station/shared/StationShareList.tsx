/*
 * Shows who shares a station: its visitors when the user owns it, otherwise its owner. useShares
 * supplies the list and the removal, useInvitation the state of the invitation dialog, and Shares
 * joins them, so that a removal is followed by a new fetch. Removing a visitor and giving up the
 * station run through the same question and the same remove call; only the dialog differs. The
 * card is fixed to the classic look.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, TextInput, TouchableOpacity, View } from 'react-native';
import type { StationShareRecord } from '../../../core/cloud/stationRecords';
import { useMayControl } from '../../../core/session/rights';
import { useAppSelector } from '../../../core/store';
import { useI18nFormat } from '../../../i18n';
import { FormModal } from '../../../ui/classic/FormModal';
import { OdmIcon } from '../../../ui/classic/OdmIcon';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { lookColors } from '../../../ui/look/colors';
import { Empty } from '../../../ui/look/Empty';
import { Loaded } from '../../../ui/look/Loaded';
import { LookProvider } from '../../../ui/look/look';
import { Text } from '../../../ui/look/Text';
import { dayText, formatDateString, toDay } from '../../../ui/shared/dates/calendar';
import { Avatar } from '../../../ui/shared/media/Avatar';
import { SvgEmptyShare } from '../pictures';
import { ConfirmUnbind } from '../questions';
import { type Invitation, useInvitation, useShares } from '../sharing/useShares';

type Props = {
  stationId: string | undefined;
  name: string | undefined;
  /** Somebody else owns the station. */
  isShare?: boolean;
  /** The list is fetched again whenever this changes. */
  isLoading?: boolean;
};

/** The classic overview's card of a station's visitors, or of its owner. Nothing of one station, not even an open dialog, outlives it. */
export const StationShareList = (props: Props) => (
  <LookProvider look="classic">
    <Shares key={props.stationId} {...props} />
  </LookProvider>
);

/**
 * Without isShare the station counts as somebody else's: the card then shows the owner and offers
 * to give up the station, but neither to invite nor to remove visitors.
 */
function Shares({ stationId, name, isShare = true, isLoading = false }: Props) {
  const { t } = useI18nFormat();
  const { shares, remove, isRemoving } = useShares(stationId, isShare);
  // The hook stands before the && so that it runs on every render; the other way round, a change
  // of isShare would alter the order of hooks.
  const mayShare = useMayControl() && !isShare;
  const wasLoading = useRef(isLoading);
  // Runs after every render, and the ref tells whether isLoading has changed. The first render
  // finds them equal and asks for nothing; going from false to true and back asks twice, once for
  // each change.
  useEffect(() => {
    if (wasLoading.current !== isLoading) shares.ask();
    wasLoading.current = isLoading;
  });
  const invitation = useInvitation(stationId, shares.ask);
  // Empty until somebody is picked. The record stays after the dialog closes, so the title, which
  // names the person, doesn't lose the name at that moment.
  const [chosen, setChosen] = useState<StationShareRecord>({});
  const [isAsking, setAsking] = useState(false);
  const ask = (share: StationShareRecord) => {
    setChosen(share);
    setAsking(true);
  };
  // Shared by both dialogs, of which isShare mounts one.
  const question = {
    about: name,
    visible: isAsking,
    disabled: isRemoving,
    onCancel: () => setAsking(false),
    onConfirm: () =>
      remove(chosen, () => {
        // Closing and fetching wait for remove to call back. Until then the dialog stays open, and
        // isRemoving disables it.
        setAsking(false);
        shares.ask();
      }),
  };

  // In the owner's view the first record is taken as the owner. Before the list is there, or when
  // it is empty, this is undefined and the button for giving up the station is left out.
  const owner = shares.value?.[0];
  const empty = (
    <Empty text={t('stationShare.noShare')}>
      <SvgEmptyShare />
    </Empty>
  );
  // The heading waits for the list's value, so no count of zero appears during the first fetch.
  // Without the right to control, the handlers for adding and removing are undefined, and the
  // buttons vanish with them.
  return (
    <View style={styles.block}>
      <Card>
        {shares.value &&
          (isShare ? (
            <Text kind="title">{t('stationShare.owner')}</Text>
          ) : (
            <Count count={shares.value.length} onAdd={mayShare ? invitation.open : undefined} />
          ))}
        <Loaded source={shares} empty={empty}>
          {(list) =>
            list.map((share, place) => (
              <ShareItem key={share.toUserId ?? place} share={share} isOwner={isShare} onRemove={mayShare ? () => ask(share) : undefined} />
            ))
          }
        </Loaded>
      </Card>
      {isShare && owner && (
        <Button kind="secondary" title={t('stationShare.liftStation')} onPress={() => ask(owner)} style={styles.unbind} />
      )}
      {isShare ? (
        <ConfirmUnbind {...question} />
      ) : (
        <Confirm
          {...question}
          kind="delete"
          title={`${t('stationShare.remove')} ${chosen.name ?? ''}`}
          confirmText={t('stationShare.remove')}
        >
          {t('stationShare.removeTips')}
        </Confirm>
      )}
      {invitation.isOpen && <InvitationDialog {...invitation} station={name} />}
    </View>
  );
}

function Count({ count, onAdd }: { count: number; onAdd?: () => void }) {
  const { t } = useI18nFormat();
  // The translation marks the number's place with 'xxx': 'Shared with xxx people' splits into two
  // parts, and the count is drawn between them in its own style. Without the mark the second part
  // is undefined and the count follows the whole text.
  const [before, after] = t('stationShare.shareNumber').split('xxx');
  return (
    <View style={styles.row}>
      <Text numberOfLines={1} style={styles.fill}>
        {before}
        <Text kind="title" color="accent">
          {count}
        </Text>
        {after}
      </Text>
      {onAdd && (
        <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('stationShare.addShare')} hitSlop={14} onPress={onAdd}>
          <OdmIcon name="add-device" size={18} />
        </TouchableOpacity>
      )}
    </View>
  );
}

/** A visitor, who can be removed, or the owner. */
function ShareItem({ share, isOwner, onRemove }: { share: StationShareRecord; isOwner: boolean; onRemove?: () => void }) {
  const { t } = useI18nFormat();
  const datePattern = useAppSelector(({ app }) => app.dateType);
  const day = toDay(share.createTime);
  // Pairs of a translation key and a value; as const keeps them as pairs for the destructuring
  // below. A missing account or date is shown as '--'.
  const lines = [
    [isOwner ? 'station.ownerMail' : 'station.visitorMail', share.account],
    ['station.shareDate', day && formatDateString(dayText(day), 'day', datePattern)],
  ] as const;
  return (
    <View style={[styles.row, styles.item]}>
      <View style={styles.left}>
        <Avatar image={share.imageUrl} size={54} color="#B4B7BD" />
        {onRemove && (
          <TouchableOpacity accessibilityRole="button" hitSlop={10} onPress={onRemove} style={styles.remove}>
            <Text kind="hint" color="accent">
              {t('stationShare.remove')}
            </Text>
          </TouchableOpacity>
        )}
      </View>
      <View style={[styles.fill, styles.texts]}>
        <Text kind="title" numberOfLines={1}>
          {share.name}
        </Text>
        {lines.map(([label, value]) => (
          <Text key={label} kind="hint" numberOfLines={1}>{`${t(label)}   ${value || '--'}`}</Text>
        ))}
      </View>
    </View>
  );
}

/**
 * Text, error and sending state come from useInvitation, so the dialog itself can be mounted and
 * unmounted freely. The keyboard's submit key sends just as the OK button does.
 */
function InvitationDialog({ station, email, error, isSending, close, type, send }: Invitation & { station: string | undefined }) {
  const { t } = useI18nFormat();
  return (
    <FormModal title={t('stationShare.addShare')} onOKText={t('share')} disabled={isSending} onOK={send} onCancel={close}>
      <View style={styles.texts}>
        {!!station && <Text kind="title">{station}</Text>}
        <Text kind="label">{t('stationShare.addShareTip')}</Text>
        <TextInput
          keyboardType="email-address"
          autoCapitalize="none"
          autoCorrect={false}
          placeholder={t('login.email')}
          placeholderTextColor={colors.placeholder}
          value={email}
          onChangeText={type}
          onSubmitEditing={send}
          style={styles.input}
        />
        {!!error && (
          <Text kind="hint" color="danger">
            {error}
          </Text>
        )}
      </View>
    </FormModal>
  );
}

/**
 * Must stay above the styles, which read the accent colour as the module loads. The components
 * further up read it only when they render.
 */
const colors = lookColors.classic;

const styles = StyleSheet.create({
  block: { marginBottom: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  fill: { flex: 1 },
  item: { height: 134 },
  left: { alignItems: 'center', gap: 10 },
  texts: { gap: 8 },
  remove: { paddingHorizontal: 10, paddingVertical: 2, borderRadius: 12, borderWidth: 1, borderColor: colors.accent },
  unbind: { marginTop: 16, marginHorizontal: 16 },
  input: { height: 44, paddingHorizontal: 12, borderRadius: 8, fontSize: 14, color: colors.text, backgroundColor: '#F6F6F6' },
});
