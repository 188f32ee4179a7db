/*
 * Builds the menu of the settings tab from the user's role, the brand and the look. The rows are
 * constants, and `settingsMenu` puts each one behind its conditions, leaving false where a row
 * does not apply. These gaps are removed at the end, and with them the cards that have become
 * empty.
 */
import type { RouteTarget } from '../../base/routes';
import type { UserDetail } from '../../base/types';

export interface MenuRow {
  title: string;
  icon: string;
  target: RouteTarget;
  /** The title stands as it is in every language. */
  isFixed?: boolean;
}

interface Edition {
  /** The build's brand code. */
  build: string;
  /** The theme's brand code. */
  theme: string;
  isNew: boolean;
}

/**
 * `title` is a message key unless `isFixed` is set. `satisfies` checks the rows and keeps their
 * names known, so a misspelt `rows.x` does not compile.
 */
const rows = {
  organisations: { title: 'setting.orgManager', icon: 'app_org', target: ['org/management'] },
  onSite: { title: 'login.localConfig', icon: 'app-device-directConnection', target: ['directConnection/login'] },
  stations: { title: 'overView.plantManagement', icon: 'icon_app_management', target: ['owner/station/manage'] },
  firmware: { title: 'device.upgrade', icon: 'wode-gujianshengji', target: ['firmware', { screen: '/firmware/firmwareList' }] },
  exports: { title: 'export.records', icon: 'icon_app_export-records_24', target: ['/setting/export-record'] },
  messages: { title: 'manage.notice', icon: 'icon_app_settings-messagecenter_24', target: ['message/center'] },
  homeStyle: { title: 'setting.homepageStyle', icon: 'icon_app_pagestyle', target: ['/setting/appearance/homeStyle'] },
  more: { title: 'setting.more', icon: 'app-more', target: ['/setting/more'] },
  partner: { title: 'partner.title', icon: 'icon_app_partner', target: ['partnerActivation'] },
  nomination: { title: 'Dex Nomination', icon: 'icon_app_dex', target: ['/setting/dex-nomination'], isFixed: true },
} satisfies Record<string, MenuRow>;

/**
 * All four conditions must hold. A missing role becomes an empty string, which is not in the list,
 * so such a user does not get the row.
 */
const mayNominate = ({ region, userType, roleType }: UserDetail, build: string) =>
  ['YRV', 'CRV'].includes(build) &&
  region === 'config.station.country.10' &&
  userType !== 'OWNER' &&
  ['ADMIN', 'ORDINARY', 'SUPER_ADMIN'].includes(roleType ?? '');

/** The cards of the settings tab, each a list of rows, for this user in this edition and look. */
export function settingsMenu(user: UserDetail, { build, theme, isNew }: Edition): MenuRow[][] {
  const { roleType } = user;
  const isOwner = roleType === 'OWNER';
  const isDemo = roleType === 'DEMO';
  // The order here is the order on the page.
  const menu: (MenuRow | false)[] = [
    !isOwner && rows.organisations,
    build !== 'CRV' && rows.onSite,
    isOwner && rows.stations,
    !isOwner && roleType !== 'VISITOR' && !isDemo && rows.firmware,
    !isOwner && roleType !== 'VISITOR' && rows.exports,
    !isDemo && rows.messages,
    isNew && isOwner && theme === 'CRV' && rows.homeStyle,
    !isNew && !isDemo && rows.more,
  ];
  // `rows.more` ends the main card in the classic look and has a card of its own in the new one.
  // The two conditions exclude each other, so it cannot appear twice.
  const cards = [
    menu,
    [isOwner && build === 'DRK' && rows.partner],
    [!isNew && mayNominate(user, build) && rows.nomination],
    [isNew && !isDemo && rows.more],
  ];
  // The rows are filtered first, because a card such as `[false]` has length 1 and would otherwise
  // survive as an empty card.
  return cards.map((card) => card.filter((row) => row !== false)).filter((card) => card.length > 0);
}

/** What stands for the user's name where there is none. */
export const shownName = ({ userName, account }: UserDetail) => userName || (account ?? '').split('@')[0];
