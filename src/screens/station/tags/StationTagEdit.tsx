import { useState } from 'react';
import { StyleSheet, TextInput, TouchableOpacity, View } from 'react-native';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { hasGoneSilent } from '../../../base/values';
import { StationApi, StationTagApi } from '../../../core/cloud/stationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useBusy } from '../../../core/hooks/useBusy';
import { useDraft } from '../../../core/hooks/useDraft';
import { useHandlers } from '../../../core/hooks/useHandlers';
import { useI18nFormat } from '../../../i18n';
import { getColorWithOpacity } from '../../../theme/style';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { lookColors } from '../../../ui/look/colors';
import { Loaded } from '../../../ui/look/Loaded';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ViewWithRoleControl } from '../../../ui/shared/rights/roleControls';
import { loadTags } from './tagList';

declare module '../../../base/routes' {
  interface RouteParams {
    'distributor/station/editTag': { stationId: string };
  }
}

const NAME_LENGTH = 40;
const MOST_TAGS = 200;

/** By the tag's id. */
type Chosen = { tags: Record<string, boolean> };

/** Chooses the tags of one station, and creates new ones. A chosen tag that the list lacks is kept. */
export default function StationTagEdit({ navigation, route }: ScreenProps<'distributor/station/editTag'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const tags = useAnswer('tags', { load: loadTags });
  const draft = useDraft<Chosen, string>(route.params.stationId, {
    parts: ['tags'],
    async load(stationId, before) {
      const detail = await StationApi.StationDetail({ stationId });
      if (hasGoneSilent(detail, before?.tags)) return undefined;
      return { tags: Object.fromEntries(listOf(detail.stationTags).flatMap(({ tagId }) => (tagId ? [[tagId, true]] : []))) };
    },
    save: async ({ tags }, stationId) =>
      !!(await StationTagApi.editCurStationTag({ stationId, tagIds: Object.keys(tags).filter((id) => tags[id]) })),
    onSaved() {
      toast(t('operate.success'), 'success');
      if (navigation.isFocused()) navigation.goBack();
    },
  });
  const chosen = draft.value?.tags ?? {};
  const { choose } = useHandlers({ choose: (id: string, isChosen: boolean) => draft.change({ tags: { ...chosen, [id]: isChosen } }) });
  const [name, setName] = useState('');
  const [isAdding, runAdd] = useBusy();
  const isTooLong = name.length > NAME_LENGTH;
  const canAdd = !!name && !isTooLong && !isAdding;

  const add = () =>
    runAdd(async () => {
      if ((tags.value?.length ?? 0) >= MOST_TAGS) return toast(t('operate.fail'));
      if (!(await StationTagApi.addStationTag({ tagName: name }))) return;
      toast(t('base.createSuccess'), 'success');
      setName('');
      const all = await loadTags();
      tags.set(all);
      const added = all.find((tag) => tag.name === name);
      if (added) choose(added.id, true);
    });
  return (
    <Page
      source={draft}
      footer={<Button title={t('confirm')} action="control" disabled={isAdding} loading={draft.isSaving} onPress={draft.save} />}
    >
      {() => (
        <Card title={t('tag.add')}>
          <View style={styles.row}>
            <TextInput
              multiline
              placeholder={t('tag.placeholder')}
              placeholderTextColor={colors.placeholder}
              value={name}
              onChangeText={setName}
              style={styles.input}
            />
            <ViewWithRoleControl action="control">
              <TouchableOpacity accessibilityRole="button" accessibilityLabel={t('tag.add')} disabled={!canAdd} onPress={add}>
                <View style={[styles.add, !canAdd && styles.off]}>
                  <CustomIcon name="icon_app_plus_18" size={18} color="#fff" />
                </View>
              </TouchableOpacity>
            </ViewWithRoleControl>
          </View>
          {isTooLong && (
            <Text kind="hint" color="danger">
              {t('tag.description.max')}
            </Text>
          )}
          <ChosenCount count={Object.values(chosen).filter(Boolean).length} />
          <Loaded source={tags} empty={null}>
            {(all) => (
              <View style={styles.chips}>
                {all.map((tag) => (
                  <Chip key={tag.id} name={tag.name} isChosen={!!chosen[tag.id]} onPress={() => choose(tag.id, !chosen[tag.id])} />
                ))}
              </View>
            )}
          </Loaded>
        </Card>
      )}
    </Page>
  );
}

function ChosenCount({ count }: { count: number }) {
  const { t } = useI18nFormat();
  const [before, number, after] = t('tag.selected').split(/<\/?selectedTag>/);
  return (
    <Text color="hint" style={styles.count}>
      {before}
      <Text color="accent">{number?.replace('{{count}}', String(count))}</Text>
      {after}
    </Text>
  );
}

const Chip = ({ name, isChosen, onPress }: { name: string; isChosen: boolean; onPress: () => void }) => (
  <TouchableOpacity accessibilityRole="checkbox" aria-checked={isChosen} onPress={onPress} style={[styles.chip, isChosen && styles.chosen]}>
    <Text numberOfLines={1} color={isChosen ? 'card' : 'accent'}>
      {name}
    </Text>
  </TouchableOpacity>
);

const colors = lookColors.classic;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, marginVertical: 4 },
  input: {
    flex: 1,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 8,
    fontSize: 14,
    color: colors.text,
    backgroundColor: '#F6F6F6',
  },
  add: { width: 40, height: 40, borderRadius: 8, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.accent },
  off: { opacity: 0.5 },
  count: { marginVertical: 12 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    maxWidth: '100%',
    paddingHorizontal: 14,
    paddingVertical: 8,
    borderRadius: 18,
    backgroundColor: getColorWithOpacity(colors.accent, 0.1),
  },
  chosen: { backgroundColor: colors.accent },
});
