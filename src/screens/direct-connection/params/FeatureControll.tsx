import type { ScreenProps } from '../../../base/routes';
import { ParameterPage } from './ParameterPage';

/** What an installer sets once on a storage inverter: its role, its inputs, its ports. */
export default function FeatureControll({ navigation }: ScreenProps) {
  return <ParameterPage page="featureControll" hasMask navigation={navigation} />;
}
