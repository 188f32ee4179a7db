import { withRoleControl } from '../shared/rights/roleControls';
import { TButton, type TButtonProps } from './TButton';

/** A button that is not drawn, or is disabled, when the user lacks the right to it. */
export const ButtonWithRoleControl = withRoleControl<TButtonProps>(({ readOnly, disabled, ...button }) => (
  <TButton {...button} disabled={disabled || readOnly} />
));
