/*
 * Decides which tiles the service tab offers, and in what order. `getServiceSections` lists the
 * possible tiles with their conditions, `section` drops those that came out as false, and a last
 * filter drops sections left without a tile. User, theme and language come in as arguments, so the
 * rules can be tested without a store.
 */
import { buildSettings, Config } from '../../../base/config';
import type { RouteTarget } from '../../../base/routes';
import type { BrandTheme } from '../../../theme';
import { isAssistantOffered } from '../../ai-assistant/shared/availability';

/** A tile opens a page of the app (`target`) or one of the web (`url`). */
export type ServiceItem = { key: string; titleKey: string; icon: string } & ({ target: RouteTarget } | { url: string });
export type ServiceSection = { key: 'om' | 'resource' | 'help'; titleKey: string; items: ServiceItem[] };

type Inputs = {
  userType?: string;
  region?: string;
  /** The stored switch, whoever is signed in. */
  useNewUI: boolean;
  theme: Pick<BrandTheme, 'websiteUrl' | 'showDownLoad'>;
  locale: string;
  brand?: string;
};

const under = (site: string, path: string) => site.replace(/\/$/, '') + path;

/**
 * Languages with a download page of their own. 'de' leads to '/de/downloads.html', while 'pl' is
 * not listed and gets '/downloads.html'.
 */
const downloadLanguages = ['zh', 'es', 'pt', 'de', 'it', 'cs', 'hu'];
export const getDownloadUrl = (locale: string) =>
  under(buildSettings.officialWebsite, `${downloadLanguages.includes(locale) ? `/${locale}` : ''}/downloads.html`);

export const isDistributorUser = (userType: string | undefined) => userType === 'DISTRIBUTOR' || userType === 'PLANT';

/**
 * The type of `opens` picks the kind of tile, so a route must come as an array even when it has no
 * parameters. A bare string is taken for a web address.
 */
const tile = (key: string, titleKey: string, icon: string, opens: RouteTarget | string): ServiceItem =>
  typeof opens === 'string' ? { key, titleKey, icon, url: opens } : { key, titleKey, icon, target: opens };

/**
 * Only a real `false` is dropped. A condition on a string therefore needs `!!`, as the website
 * tile has: an empty string would pass the filter and end up among the tiles.
 */
const section = (key: ServiceSection['key'], titleKey: string, items: (ServiceItem | false)[]): ServiceSection => ({
  key,
  titleKey,
  items: items.filter((item) => item !== false),
});

export function getServiceSections({ userType, region, useNewUI, theme, locale, brand = Config.HEADER_KEY }: Inputs): ServiceSection[] {
  const isDistributor = isDistributorUser(userType);
  const hasLab = useNewUI && userType === 'OWNER' && isAssistantOffered(brand, region);
  const { officialWebsite } = theme.websiteUrl;
  const designTools = under(buildSettings.communityWebsite, '/online-tools.html');
  return [
    section('om', 'service.om', [
      isDistributor && tile('alarm', 'warn.title', 'icon_app_alarm_32', ['distributor/warn']),
      tile('directConnection', 'login.localConfig', 'a-icon_app_service_directconnection_32', ['directConnection/login']),
    ]),
    section('resource', 'service.resourceCenter', [
      !!officialWebsite && tile('officialWeb', 'setting.officialWeb', 'icon_app_service_website_32', officialWebsite),
      theme.showDownLoad && tile('download', 'setting.download', 'icon_app_service_resource_32', getDownloadUrl(locale)),
      isDistributor && tile('designTools', 'service.designTools', 'icon_app_service_designtools_32', designTools),
    ]),
    section('help', 'service.helpFeedback', [
      hasLab && tile('aiLab', 'Aibot.lab', 'icon_app_lab_talk_20', ['/setting/lab']),
      tile('warranty', 'service.warrantyCheck', 'icon_app_service_warranty_32', ['/service/warranty']),
      brand !== 'DRK' && tile('feedback', 'setting.feedback', 'icon_app_service_feedback_32', ['/setting/feedback']),
      tile('share', 'setting.shareApp', 'icon_app_service_share_32', ['/setting/share']),
    ]),
  ].filter(({ items }) => items.length > 0);
}
