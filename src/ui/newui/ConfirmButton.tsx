import { useI18nFormat } from '../../i18n';
import { TButton, type TButtonProps } from './TButton';

/** The button that agrees: "Yes" unless the caller names it. */
export function ConfirmButton({ title, ...props }: TButtonProps) {
  const { t } = useI18nFormat();
  return <TButton borderWidth={1} title={title ?? t('base.okTxt')} {...props} />;
}
