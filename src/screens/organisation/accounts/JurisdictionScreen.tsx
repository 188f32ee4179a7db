/*
 * Lets the user tick the organisations or stations that an account covers and returns the
 * selection to the screen below. The route's parameters give the starting ranges, and
 * `useJurisdiction` holds the dimension, the rows and the ticks, while the components here draw
 * that state and pass taps back to it. Confirming with an empty selection shows a toast and leaves
 * the screen open.
 */
import { type ReactNode, useMemo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import type { OrgId } from '../../../core/cloud/organisationApi';
import { returnBelow } from '../../../core/hooks/returnValue';
import { i18nFormat, useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { SinglePick } from '../../../ui/classic/SinglePick';
import { Busy } from '../../../ui/look/Busy';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { PageFrame } from '../../../ui/look/PageFrame';
import { Row } from '../../../ui/look/Row';
import { Text } from '../../../ui/look/Text';
import { useToast } from '../../../ui/look/useToast';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { ListCard, OpenArrow } from '../tree/OrgTreeList';
import type { Dimension, Jurisdiction, Mark } from './jurisdiction';
import { useJurisdiction } from './useJurisdiction';

/**
 * The parameters may omit either range, but the result has both. `ticket` has no known type here
 * because it is only handed back as it came.
 */
declare module '../../../base/routes' {
  interface RouteParams {
    '/common/settings/jurisdiction': Partial<Jurisdiction> & { orgId: OrgId; ticket?: unknown };
  }
  interface RouteResults {
    '/common/settings/jurisdiction': Jurisdiction & { orgId: OrgId; ticket?: unknown };
  }
}

/**
 * The keys are the values of `Dimension`, and their order is the order of the options in the
 * picker.
 */
const names = { orgRanges: 'orgDetail.org', orgStationRanges: 'station.title' };
/**
 * Indexed by a row's kind. A `more` row has no glyph, so the kind is checked before the lookup.
 */
const glyphs = { org: 'icon_app_organization_24', station: 'icon_app_plants_24' };
const boxes = {
  orgRanges: { checked: 'icon_app_checked_18', partial: 'icon_app_partial_24', unchecked: 'icon_app_rect-uncheck_18' },
  orgStationRanges: { checked: 'icon_app_checked_24', partial: 'icon_app_partial_24', unchecked: 'icon_app_uncheck_24' },
};

export default function JurisdictionScreen({ route: { params } }: ScreenProps<'/common/settings/jurisdiction'>) {
  const { t } = useI18nFormat();
  const toast = useToast();
  const { orgId, ticket } = params;
  // Missing ranges become empty lists. The memo keeps `start` the same object until the parameters
  // change; without it each render would hand `useJurisdiction` a new one.
  const start = useMemo(() => ({ orgRanges: params.orgRanges ?? [], orgStationRanges: params.orgStationRanges ?? [] }), [params]);
  const page = useJurisdiction(orgId, start);
  const { dimension } = page;
  const [isPicking, setPicking] = useState(false);

  const confirm = () => {
    // `orgId` and `ticket` come after the spread, so the values the screen was opened with stand
    // in the result.
    if (page.count) returnBelow<'/common/settings/jurisdiction'>({ ...page.chosen, orgId, ticket });
    else toast(t('org.notice.selectRange'));
  };

  const header = (
    <Card hasRows>
      <Row title={t('newOrg.jurisdiction')} value={t(names[dimension])} onPress={() => setPicking(true)} />
    </Card>
  );
  // The total and the box for all appear only when there are rows, while the confirm button stays.
  // That box has no partial state: it is unchecked until everything is selected.
  const footer = (
    <>
      {page.rows.length > 0 && (
        <View style={styles.row}>
          <Text kind="label" style={styles.fill}>{`${t('totalText')} ${page.count} ${t('base.item')}`}</Text>
          <CheckRow dimension={dimension} mark={page.hasAll ? 'checked' : 'unchecked'} onPress={page.handleSelectAll}>
            <Text>{t('base.checkAll')}</Text>
          </CheckRow>
        </View>
      )}
      <Button title={t('base.okTxt')} onPress={confirm} />
    </>
  );
  // The key joins kind, level and id because an organisation and a station may have the same id: a
  // root organisation 7 gives "org 0 7" and its station 7 gives "station 1 7". Each level indents
  // by 16, so a row on level 2 starts at 32.
  return (
    <PageFrame header={header} footer={footer}>
      <ListCard source={page.source} rows={page.rows} keyOf={({ kind, id, level }) => `${kind} ${level} ${id}`}>
        {(row) => (
          <View style={[styles.row, { paddingLeft: row.level * 16 }]}>
            <OpenArrow name={row.name} isOpen={page.isOpen(row.id)} onPress={row.canOpen ? () => page.toggleOpen(row.id) : undefined} />
            <CheckRow dimension={dimension} mark={page.markOf(row)} onPress={() => page.tick(row)} isWide>
              {row.kind !== 'more' && <CustomIcon name={glyphs[row.kind]} size={20} color={AppTheme.grayIconColor} />}
              <Text numberOfLines={1} style={styles.fill}>
                {row.kind === 'more' ? i18nFormat('org.more', { count: row.ids.length }) : row.name}
              </Text>
            </CheckRow>
          </View>
        )}
      </ListCard>
      <SinglePick
        visible={isPicking}
        options={(Object.keys(names) as Dimension[]).map((key) => ({ key, header: t(names[key]) }))}
        value={{ key: dimension }}
        handleSelect={({ key }) => {
          setPicking(false);
          page.switchTo(key);
        }}
        onClose={() => setPicking(false)}
      />
      <Busy visible={page.isSwitching} />
    </PageFrame>
  );
}

type CheckProps = { dimension: Dimension; mark: Mark; isWide?: boolean; onPress: () => void; children: ReactNode };

/**
 * A partial mark is announced as "mixed", which a plain boolean could not express. It shares the
 * colour of the checked mark, so only an unchecked box looks muted.
 */
const CheckRow = ({ dimension, mark, isWide, onPress, children }: CheckProps) => (
  <Pressable
    accessibilityRole="checkbox"
    aria-checked={mark === 'partial' ? 'mixed' : mark === 'checked'}
    onPress={onPress}
    style={[styles.check, isWide && styles.wide]}
  >
    {children}
    <CustomIcon name={boxes[dimension][mark]} size={22} color={mark === 'unchecked' ? AppTheme.infoIconColor : AppTheme.buttonColor} />
  </Pressable>
);

const styles = StyleSheet.create({
  fill: { flex: 1, alignSelf: 'center' },
  row: { flexDirection: 'row' },
  check: { height: 48, flexDirection: 'row', alignItems: 'center', gap: 8, paddingRight: 16 },
  wide: { flex: 1 },
});
