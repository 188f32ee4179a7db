import { AppTheme } from '../../theme';
import { getColorWithOpacity } from '../../theme/style';
import { NewUIStepProgress, StepProgress } from '../newui/StepProgress';
import { useLook } from './look';

const classic = {
  dotSize: [28, 3],
  gap: 10,
  activeColor: AppTheme.buttonColor,
  inactiveColor: getColorWithOpacity(AppTheme.buttonColor, 0.2),
} as const;

/** How far the user is in something that takes two steps; `step` counts from 0. */
export const Steps = ({ step }: { step: number }) =>
  useLook() === 'new' ? (
    <NewUIStepProgress steps={[0, 1]} activeStep={step} />
  ) : (
    <StepProgress {...classic} steps={[0, 1]} activeStep={step} />
  );
