import type { ScreenProps } from '../../../base/routes';
import { ParameterPage } from './ParameterPage';

/** The limits of the power to and from the grid, and the inputs that control it. */
export default function PowerControll({ navigation }: ScreenProps) {
  return <ParameterPage page="powerControll" hasMask navigation={navigation} />;
}
