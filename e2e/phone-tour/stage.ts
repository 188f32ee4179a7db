// The simulator in a process of its own, where Jest's clock and mocks do not reach it. It sets the scene of the stop that it is told.
import { userDetail } from '../../simulator/cloud/account';
import { startSimulator } from '../../simulator/server';
import { tourStops } from '../tour/pages';
import { setScene } from '../tour/scene';

export type Scene = Awaited<ReturnType<typeof sceneOf>>;

const started = startSimulator({ port: 0 });

async function sceneOf(title: string) {
  const { simulator, url } = await started;
  const stop = tourStops().find((one) => one.title === title);
  if (!stop) throw new Error(`There is no stop "${title}".`);
  setScene(simulator, stop);
  const user = simulator.accounts.find(({ account }) => account.split('@')[0] === stop.account);
  if (stop.account && !user) throw new Error(`The seed has no account "${stop.account}".`);
  const session = user && {
    token: simulator.signIn(user),
    loginUserType: user.userType,
    userDetail: userDetail(user, simulator),
    useNewUI: stop.look === 'new',
    homeStyle: 'residence',
  };
  return { url, phone: simulator.phone, stored: { language: { name: 'en', value: 'en' }, ...session } };
}

process.on('message', (title: string) =>
  sceneOf(title).then(
    (scene) => process.send?.({ scene }),
    (error) => process.send?.({ error: error.stack }),
  ),
);
process.on('disconnect', () => process.exit());
