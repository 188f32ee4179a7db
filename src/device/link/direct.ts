import { directConnect } from '../../base/records';
import { bleLink } from './ble';
import { tcpLink } from './tcp';

/** The link to the device on site. */
export const directLink = () => (directConnect.isTcp ? tcpLink : bleLink);
