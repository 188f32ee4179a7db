import { AppTheme } from '../../theme';
import { EmptyBlock, type EmptyProps } from '../shared/progress/EmptyBlock';
import { SvgEmptyDataDevice } from './SvgEmptyDataDevice';
import { TButton } from './TButton';

/** What a page of the light screens shows when it has nothing to show. */
export const Empty = (props: EmptyProps) => (
  <EmptyBlock {...props} picture={<SvgEmptyDataDevice width={150} height={150} />} Button={TButton} textStyle={textStyle} />
);

const textStyle = { fontSize: AppTheme.sFontSize, color: AppTheme.labelColor };
