import { Pressable, StyleSheet, View } from 'react-native';
import { rangeText, type TimeGroup } from '../../../device/settings/timeGroupModel';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { lookStyles } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Switch } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { SendSheet } from '../shared/SendSheet';
import { groupTitle } from './groupRules';
import type { useTimeGroups } from './useTimeGroups';

type Props<Field extends string> = {
  list: ReturnType<typeof useTimeGroups<Field>>;
  describe?: (group: TimeGroup<Field>) => string;
  onOpen?: (group: TimeGroup<Field>) => void;
};

/** Time groups with their switches: lines of one card in the classic look, a card each in the new one. */
export function GroupList<Field extends string>({ list, describe, onOpen }: Props<Field>) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  const isNew = useLook() === 'new';
  const line = (group: TimeGroup<Field>) => (
    <View key={group.number} style={[styles.row, !isNew && group.number > 1 && styles.line]}>
      <Pressable accessibilityRole="button" disabled={!onOpen} onPress={() => onOpen?.(group)} style={styles.texts}>
        <Text kind="title" style={styles.time}>
          {rangeText(group)}
        </Text>
        {describe && <Text kind="hint">{describe(group)}</Text>}
      </Pressable>
      <Switch label={groupTitle(group.number)} value={group.isOn} disabled={list.isReading} onChange={(isOn) => list.toggle(group, isOn)} />
    </View>
  );
  const card = (groups: TimeGroup<Field>[]) => (
    <Card key={groups[0].number} hasRows>
      {groups.map(line)}
    </Card>
  );
  return (
    <>
      <Page
        source={list.source}
        footer={<Button title={t('base.affirm')} disabled={!list.canSend} loading={list.isReading} onPress={list.sendEnableChanges} />}
      >
        {(groups) => (isNew ? groups.map((group) => card([group])) : card(groups))}
      </Page>
      <SendSheet {...list.sheet} />
    </>
  );
}

const useStyles = lookStyles((colors, look) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  line: { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.line },
  texts: { flex: 1, gap: 4, paddingVertical: 16 },
  time: look === 'new' ? { fontSize: 20, lineHeight: 28 } : {},
}));
