import { type Feature, open } from '../cloud';

/** The maker's list of device models is empty: the app then knows a device by its serial number. */
export default { 'GET /_device_meta_.json': open(() => Response.json([])) } satisfies Feature;
