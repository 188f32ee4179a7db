/*
 * Fills a page that has no settings to show with a picture and a text, which is a translation key
 * and not finished wording.
 */
import { EmptyDevice } from '../../assets/images/EmptyPictures';
import { useI18nFormat } from '../../i18n';
import { Empty } from '../../ui/look/Empty';
import { useLook } from '../../ui/look/look';

export function NoSettings({ text = 'paramsController.emptyParams' }: { text?: string }) {
  const { t } = useI18nFormat();
  const look = useLook();
  return (
    <Empty text={t(text)}>
      <EmptyDevice size={150} dark={look === 'new'} />
    </Empty>
  );
}
