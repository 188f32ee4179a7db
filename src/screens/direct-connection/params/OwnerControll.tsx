import type { ScreenProps } from '../../../base/routes';
import { ParameterPage } from './ParameterPage';

/** What an owner may set. A slave takes all of it from its master. */
export default function OwnerControll({ navigation }: ScreenProps) {
  return <ParameterPage page="paramControll" slaveMaySet={[]} navigation={navigation} />;
}
