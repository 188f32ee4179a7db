import { EmptyBox } from '../../assets/images/EmptyPictures';
import { AppTheme } from '../../theme';
import { EmptyBlock, type EmptyProps } from '../shared/progress/EmptyBlock';
import { TButton } from './TButton';

/** What a list or a page of the dark screens shows when it has nothing to show. */
export const Empty = ({ style, ...props }: EmptyProps) => (
  <EmptyBlock
    {...props}
    style={[!props.isCard && fill, style]}
    picture={<EmptyBox size={150} dark={!props.isCard} />}
    Button={TButton}
    textStyle={textStyle}
  />
);

const fill = { height: '100%' } as const;
const textStyle = { fontSize: 14, color: AppTheme.newLabelColor };
