import { sha256 } from '@noble/hashes/sha2.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

/** Every account password passes through here before it leaves the phone; the cloud stores and compares what comes out. */
export const passwordFormat = (password: string): string => bytesToHex(sha256(utf8ToBytes(password)));
