import { type Build, buildOf } from '../../../config/build';
import { development } from '../../../config/development';
import { isEdition } from '../../../config/editions';

/**
 * Where the simulator listens. Pages that it serves itself say so; beside the development server it has a port of its own.
 * `?edition=YRV&language=de&simulator=8091&test` in the address are remembered until the tab closes.
 */
const asked = (name: string) => {
  const given = new URLSearchParams(window.location.search).get(name);
  if (given !== null) sessionStorage.setItem(`build.${name}`, given);
  return sessionStorage.getItem(`build.${name}`);
};

export const simulator = (window as { fromSimulator?: boolean }).fromSimulator
  ? window.location.origin
  : `http://localhost:${asked('simulator') ?? 8090}`;

const edition = asked('edition') ?? 'CRV';
if (!isEdition(edition)) throw new Error(`There is no edition ${edition}.`);

const settings = { ...development(simulator, edition), partnerPassword: sessionStorage.getItem('build.partnerPassword') ?? '' };

export const build: Build = buildOf(edition, settings, asked('test') !== null, asked('language') ?? '');
