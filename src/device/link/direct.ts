import { directConnect } from '../../core/base/records';
import { overBle } from './ble';
import { Line } from './line';
import { DeviceLink } from './link';
import { logFrame } from './log';
import { overTcp } from './tcp';

const bleLink = new DeviceLink(new Line(overBle), logFrame);
const tcpLink = new DeviceLink(new Line(overTcp), logFrame);

/** The link to the device on site. */
export const directLink = () => (directConnect.isTcp ? tcpLink : bleLink);
