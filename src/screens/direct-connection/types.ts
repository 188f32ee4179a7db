import type { ParamListBase } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';

export interface ScreenProps<Params extends object = object> {
  navigation: StackNavigationProp<ParamListBase>;
  route: { name: string; params?: Params };
}
