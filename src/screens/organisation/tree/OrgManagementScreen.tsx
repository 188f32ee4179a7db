/*
 * Shows the user's own organisation with everything below it, and opens the detail of a node. The
 * tree and the search load separately: text in the search box swaps the tree for the cloud's
 * results, and clearing it brings the tree back. A change signalled through useOrgChanges reloads
 * the tree only.
 */
import { useEffect, useMemo, useRef, useState } from 'react';
import { listOf } from '../../../base/lists';
import type { ScreenProps } from '../../../base/routes';
import { getOrgSingle, type OrgId, orgListSearch, subOrgList } from '../../../core/cloud/organisationApi';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { PageFrame } from '../../../ui/look/PageFrame';
import { useAddOrgButton } from '../company/useAddOrgButton';
import { useOrgChanges } from '../useOrgChanges';
import { OrgResults, OrgSearchBox, OrgTreeList } from './OrgTreeList';
import { isSameId, nodesOf, type OrgNode, orgTreeOf } from './orgTree';
import { useTreeRows } from './useTreeRows';

/** By then the detail covers the page. */
const CLEAR_SEARCH_MS = 1000;

/**
 * The second request needs the id from the first, so they run in sequence. An id of 0 counts as
 * present.
 */
async function loadOwnTree() {
  const own = await getOrgSingle();
  if (own?.id === undefined || own.id === null) return null;
  const root = orgTreeOf(await subOrgList({ orgId: own.id }));
  return root && { root, originOrgInfo: { id: own.id, code: own.orgCode, name: own.name } };
}

/** The results of the last search stay until newer ones have come. */
function useOrgSearch(searchValue: string) {
  const source = useAnswer(searchValue, {
    load: async () => listOf(await orgListSearch({ searchValue })).flatMap((found) => orgTreeOf(found) ?? []),
  });
  // An empty result is an array and replaces the old rows; only a missing value keeps them.
  const last = useRef<OrgNode[]>([]);
  last.current = source.value ?? last.current;
  return { source, rows: last.current };
}

export default function OrgManagementScreen({ navigation }: ScreenProps<'org/management'>) {
  const { t } = useI18nFormat();
  const tree = useAnswer(true, { load: loadOwnTree });
  useOrgChanges(tree.refresh);
  const { root, originOrgInfo } = tree.value ?? {};
  // The root doubles as reset value, so a reloaded tree starts again with only its root open.
  const treeRows = useTreeRows(root, root);

  // Only the id is kept: after a reload the node may have another platform, or be gone.
  const [selectedId, setSelectedId] = useState<OrgId>();
  const nodes = useMemo(() => nodesOf(root), [root]);
  const selected = nodes.find(({ id }) => isSameId(selectedId, id)) ?? root;
  // During a reload neither the footer nor the add button gets a node to act on.
  const ready = tree.isRefreshing ? undefined : selected;

  const [search, setSearch] = useState('');
  const found = useOrgSearch(search);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  useAddOrgButton(search ? undefined : ready);

  const openDetail = ({ id }: OrgNode) => navigation.navigate('org/detail', { orgId: id, originOrgInfo });
  // Another tap restarts the wait, so an earlier timer cannot clear the search too soon.
  const openResult = (node: OrgNode) => {
    openDetail(node);
    clearTimeout(timer.current);
    timer.current = setTimeout(() => setSearch(''), CLEAR_SEARCH_MS);
  };

  return (
    <PageFrame
      header={<OrgSearchBox value={search} onChange={setSearch} />}
      footer={ready && <Button title={t('notice.details')} onPress={() => openDetail(ready)} />}
    >
      {search ? (
        <OrgResults {...found} onPress={openResult} />
      ) : (
        <OrgTreeList source={tree} {...treeRows} selectedId={selected?.id} onSelect={({ id }) => setSelectedId(id)} />
      )}
    </PageFrame>
  );
}
