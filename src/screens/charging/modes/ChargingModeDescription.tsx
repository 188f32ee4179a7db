/*
 * Shows the description of one charging mode as a page, with the title and body taken from the
 * same `DESCRIPTIONS` entry.
 */
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { DESCRIPTIONS, type DescribedMode, ModeDescription } from './ModeDescription';

declare module '../../../base/routes' {
  interface RouteParams {
    '/charging/modedes': { mode: DescribedMode };
  }
}

export default function ChargingModeDescription({ route }: ScreenProps<'/charging/modedes'>) {
  const { t } = useI18nFormat();
  // Anything but `Green`, missing params included, falls back to `Fast`, so the lookup below finds
  // an entry.
  const mode = route.params?.mode === 'Green' ? 'Green' : 'Fast';
  return (
    <Page>
      <Card title={t(DESCRIPTIONS[mode].title)}>
        <ModeDescription mode={mode} />
      </Card>
    </Page>
  );
}
