/*
 * Shows the title and text of a system message exactly as the route's parameters bring them,
 * without asking the cloud.
 */
import type { ScreenProps } from '../../../base/routes';
import { Card } from '../../../ui/look/Card';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';

declare module '../../../base/routes' {
  interface RouteParams {
    '/message/system/info': { title?: string; content?: string } | undefined;
  }
}

export default function NoticeSystemInfo({ route: { params } }: ScreenProps<'/message/system/info'>) {
  // With neither title nor text the page stays empty, without a bare card.
  return (
    <Page>
      {!!(params?.title || params?.content) && (
        <Card title={params.title}>
          <Text>{params.content}</Text>
        </Card>
      )}
    </Page>
  );
}
