/*
 * Lists the tour's visits to the service, settings and warranty pages, keyed by the route they
 * open. The guide opens a page, takes the visit's `steps` there, and then looks for `shows` inside
 * the texts on it. A visit without `shows`, such as the pending warranty, passes on the general
 * checks alone: the page is not blank, its spinner ends, and there are no errors or faulty texts.
 */
import { homeInverter } from '../../../simulator/sites';
import type { Step, Visits } from '../types';

/**
 * The tap comes last because a hurried tour counts the calls from the last step on, which is then
 * the search itself.
 */
const lookUp = (sn: string): Step[] => [{ fill: 'Enter the serial number', text: sn }, { tap: 'Search' }];

export default {
  'owner/service': { shows: 'Warranty check' },
  'distributor/service': { shows: 'Design tools' },
  '/setting/more': [{ shows: 'v1.0.0' }, { name: 'other edition', edition: 'QKS', shows: 'Website' }],
  '/setting/appearance/homeStyle': [{ looks: ['new'] }, { name: 'second', looks: ['new'], steps: [{ tap: 'Energy flow' }] }],
  '/setting/share': { shows: 'V1.0.0-(1)' },
  '/setting/mine/custom': { shows: 'Germany' },
  '/setting/export-record': { account: 'installer', shows: 'Daily yield 2026-05-27' },
  '/service/warranty': [
    { name: 'blanks', steps: [{ fill: 'Enter the serial number', text: 'A112 407' }], shows: 'This serial number is not valid' },
    { name: 'valid', steps: lookUp(homeInverter), shows: 'Under warranty' },
    { name: 'bare', steps: lookUp('WARRANTY0000BARE'), shows: 'Out of warranty' },
    { name: 'pending', steps: lookUp('WARRANTY0PENDING') },
  ],
  partnerActivation: [
    { edition: 'DRK', shows: homeInverter },
    { name: 'no device', edition: 'DRK', account: 'neighbour' },
    { name: 'topic', edition: 'DRK', steps: [{ tap: 'Get the topic' }], shows: 'drosk/owner@example.com' },
  ],
  systemBoot: { noRetry: 'The user picks all by hand, and the row of the date format fetches its list when it is pressed.' },
  'html-view': { before: [{ open: '/setting/help-center' }, { tap: '如何修改密码？' }], arrives: true, shows: '修改密码' },
} satisfies Visits;
