import { withRoleControl } from '../shared/roleControls';
import { TButton, type TButtonProps } from './TButton';

type Props = Pick<TButtonProps, 'title' | 'onPress' | 'buttonStyle' | 'containerStyle' | 'textStyle' | 'loading' | 'disabled'>;

/** A button that is not drawn, or is disabled, when the user lacks the right to it. */
export const ButtonWithRoleControl = withRoleControl<Props>(
  ({ readOnly, title, onPress, buttonStyle, containerStyle, textStyle, loading, disabled }) => (
    <TButton
      title={title}
      onPress={onPress}
      buttonStyle={buttonStyle}
      containerStyle={containerStyle}
      textStyle={textStyle}
      loading={loading}
      disabled={disabled || readOnly}
    />
  ),
);
