/*
 * Lets the user choose one organisation and hands it back to the page below. In the tree a tap
 * only marks a node, and the header button confirms it; in the search results a tap hands the node
 * back at once. Both views read the same loaded tree, so searching sends no request, and an
 * excluded branch is absent from both.
 */
import { useMemo, useState } from 'react';
import type { ScreenProps } from '../../../base/routes';
import { getOrgList, type OrgId } from '../../../core/cloud/organisationApi';
import { returnBelow } from '../../../core/hooks/returnValue';
import { useAnswer } from '../../../core/hooks/useAnswer';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { PageFrame } from '../../../ui/look/PageFrame';
import { OrgResults, OrgSearchBox, OrgTreeList } from './OrgTreeList';
import { matching, nodesOf, type OrgNode, orgTreeOf } from './orgTree';
import { useTreeRows } from './useTreeRows';

type Choice = { text: string; value: OrgId };

/**
 * Declaration merging adds this route's parameters and result to the shared interfaces, which lets
 * returnBelow check the result's type.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    /** `excludedOrgId`: this organisation and all below it cannot be chosen. */
    '/common/organize': { orgId?: { text?: string | null; value?: OrgId | null }; excludedOrgId?: OrgId; ticket?: unknown } | undefined;
  }
  interface RouteResults {
    '/common/organize': { orgId: Choice; ticket?: unknown };
  }
}

const choiceOf = ({ id, name }: OrgNode): Choice => ({ text: name, value: id });

export default function OrganizationPickerScreen({ navigation, route }: ScreenProps<'/common/organize'>) {
  const { t } = useI18nFormat();
  const { orgId: present, excludedOrgId, ticket } = route.params ?? {};
  const tree = useAnswer(true, { load: async () => orgTreeOf(await getOrgList(), excludedOrgId) });
  // Without a reset value, branches the user has opened stay open across a reload.
  const treeRows = useTreeRows(tree.value);
  const nodes = useMemo(() => nodesOf(tree.value), [tree.value]);
  const [search, setSearch] = useState('');
  // A missing or empty id means no choice yet, which also keeps the header button away.
  const [choice, setChoice] = useState(present?.value ? { text: present.text ?? '', value: present.value } : undefined);

  // The focus check stops a second tap from returning twice once the page has been left. The
  // ticket goes back as it came.
  const handBack = (orgId: Choice) => navigation.isFocused() && returnBelow<'/common/organize'>({ orgId, ticket });
  const mayConfirm = !search && !tree.isWaiting && !tree.isRefreshing;
  useHeaderButton(mayConfirm && choice && { icon: 'icon_app_checked-symbol_24', label: t('base.finish'), onPress: () => handBack(choice) });

  return (
    <PageFrame header={<OrgSearchBox value={search} onChange={setSearch} />}>
      {search ? (
        <OrgResults source={tree} rows={matching(nodes, search)} onPress={(node) => handBack(choiceOf(node))} />
      ) : (
        <OrgTreeList source={tree} {...treeRows} selectedId={choice?.value} onSelect={(node) => setChoice(choiceOf(node))} />
      )}
    </PageFrame>
  );
}
