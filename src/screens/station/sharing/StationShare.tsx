import { useState } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { RouteParams, ScreenProps } from '../../../base/routes';
import type { StationShareRecord } from '../../../core/cloud/stationRecords';
import { useMayControl } from '../../../core/session/rights';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { Confirm } from '../../../ui/look/Confirm';
import { Empty } from '../../../ui/look/Empty';
import { LookProvider } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { BottomModal } from '../../../ui/newui/BottomModal';
import { CircleButton } from '../../../ui/newui/CircleButton';
import { Input } from '../../../ui/newui/Input';
import { SwipeableList } from '../../../ui/newui/SwipeableList';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { SvgEmptyShare, SvgStationShare } from '../pictures';
import { Person } from './Person';
import { type Invitation, useInvitation, useShares } from './useShares';

declare module '../../../base/routes' {
  interface RouteParams {
    '/station/share': { stationId: string; name?: string | null; type?: 'share'; isShared?: boolean };
  }
}

/** The visitors of a station. It is dark for everybody. */
export default function StationShare({ route }: ScreenProps<'/station/share'>) {
  return (
    <LookProvider look="new">
      <Visitors {...route.params} />
    </LookProvider>
  );
}

function Visitors({ stationId, name, isShared = true }: RouteParams['/station/share']) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const { shares, remove, isRemoving } = useShares(stationId, false);
  const mayShare = useMayControl();
  const invitation = useInvitation(stationId, shares.ask, true);
  // The visitor stays while the question closes.
  const [visitor, setVisitor] = useState<StationShareRecord>({});
  const [isAsking, setAsking] = useState(false);
  const removeButton = {
    text: t('delete'),
    isDanger: true,
    icon: <CustomIcon name="icon_app_button_delete" size={22} color="#fff" />,
    onPress(share: StationShareRecord) {
      setVisitor(share);
      setAsking(true);
    },
  };
  const onRemoved = () => {
    toast(t('base.deleteSuccess'));
    setAsking(false);
    shares.ask();
  };

  const addRow = mayShare && (
    <TouchableOpacity accessibilityRole="button" onPress={invitation.open} style={styles.add}>
      <CircleButton isMainColor size={52} offset={8}>
        <CustomIcon name="icon_app_button_add" size={22} color="#fff" />
      </CircleButton>
      <Text kind="title">{t('stationShare.addShare')}</Text>
    </TouchableOpacity>
  );
  const empty = (
    <Empty text={t('stationShare.noShare')}>
      <SvgEmptyShare isDark />
    </Empty>
  );
  return (
    <>
      <Page source={shares} header={addRow} empty={empty}>
        {(list) => (
          <>
            <Text kind="hint" style={styles.count}>{`${list.length} ${t('owner.stationShareNumber')}`}</Text>
            <SwipeableList
              data={list}
              keyExtractor={(share) => share.toUserId ?? list.indexOf(share)}
              actionButtons={() => (mayShare ? [removeButton] : [])}
              renderItem={(share) => (
                <Card style={styles.card}>
                  <Person {...share} />
                </Card>
              )}
            />
          </>
        )}
      </Page>
      <InvitationSheet {...invitation} station={name} />
      <Confirm
        visible={isAsking}
        title={`${t('delete')} ${visitor.name ?? ''}`}
        about={name}
        confirmText={t('delete')}
        disabled={isRemoving}
        onConfirm={() => remove(visitor, onRemoved)}
        onCancel={() => setAsking(false)}
      >
        {t(isShared ? 'stationShare.removeTips' : 'owner.shareCountTips')}
      </Confirm>
    </>
  );
}

function InvitationSheet({ station, isOpen, email, error, isSending, close, type, send }: Invitation & { station?: string | null }) {
  const { t } = useI18nFormat();
  return (
    <BottomModal visible={isOpen} closable maskClosable header={t('stationShare.addShare')} onCancel={close}>
      <View style={styles.sheet}>
        <View style={styles.picture}>
          <SvgStationShare />
          {!!station && (
            <Text kind="title" style={styles.centred}>
              {station}
            </Text>
          )}
        </View>
        <Input
          autoFocus
          keyboardType="email-address"
          autoCapitalize="none"
          placeholder={t('login.email')}
          value={email}
          errorMsg={error}
          onChange={type}
          onSubmitEditing={send}
        />
        <Button title={t('setting.share')} loading={isSending} onPress={send} />
      </View>
    </BottomModal>
  );
}

const styles = StyleSheet.create({
  add: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 12, paddingVertical: 12 },
  count: { marginHorizontal: 16, marginVertical: 12 },
  card: { marginTop: 0 },
  sheet: { gap: 24 },
  picture: { alignItems: 'center', gap: 12 },
  centred: { textAlign: 'center' },
});
