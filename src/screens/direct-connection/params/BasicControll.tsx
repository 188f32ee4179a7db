import { useLayoutEffect } from 'react';
import type { ScreenProps } from '../../../base/routes';
import type { LocalPage } from '../../../device/settings/local/groups';
import { ParameterPage } from './ParameterPage';

declare module '../../../base/routes' {
  interface RouteParams {
    'directConnection/paramSetting/basicControll': Params | undefined;
  }
}

type Params = {
  /** Which settings the page shows. */
  key?: LocalPage;
  /** Its title. */
  name?: string;
};

/** The pages of an installer that need nothing of their own: basic settings, communication, custom switches ... */
export default function BasicControll({ navigation, route }: ScreenProps<'directConnection/paramSetting/basicControll'>) {
  const { key = 'basicControll', name } = route.params ?? {};
  useLayoutEffect(() => {
    if (name) navigation.setOptions({ title: name });
  }, [navigation, name]);
  return <ParameterPage key={key} page={key} navigation={navigation} />;
}
