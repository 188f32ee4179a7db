import { useI18nFormat } from '../../i18n';
import { TButton, type TButtonProps } from './TButton';

/** The quiet button beside a stronger one: "Cancel" unless the caller names it. */
export function DefaultButton({ title, ...props }: TButtonProps) {
  const { t } = useI18nFormat();
  return (
    <TButton
      borderGradientColor={['rgba(255, 255, 255, 0.36)', 'rgba(233, 233, 233, 0)']}
      borderDirection={{ start: { x: 0, y: 0 }, end: { x: 0, y: 1 } }}
      backgroundGradientColors={['#33373E', '#2E3139']}
      innerShadow={false}
      enableShadow={false}
      borderWidth={1}
      title={title ?? t('base.cancelTxt')}
      {...props}
    />
  );
}
