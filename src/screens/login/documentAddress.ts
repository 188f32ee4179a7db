import dayjs from 'dayjs';
import { base64Encoded } from '../../base/config';

interface Reader {
  locale: string;
  /** When the user agreed to the document, if ever. */
  agreedAt?: string | number | null;
  /** The user's day pattern. */
  dateType: string;
  /** "UTC+01:00" */
  offset: string;
}

/** The web page of a legal document, told in which language and with which time of agreement to show itself. */
export function documentAddress(page: string, { locale, agreedAt, dateType, offset }: Reader): string {
  const time = agreedAt ? `${dayjs(agreedAt).format(`HH:mm:ss ${dateType}`)} ${offset}` : '';
  const query = [
    ['locale', locale || 'en'],
    ['showTitle', base64Encoded('hide')],
    ['showTime', base64Encoded(agreedAt ? 'show' : 'hide')],
    ['time', base64Encoded(time)],
    ['formartStr', base64Encoded(dateType)],
  ];
  return page + query.map((pair) => pair.join('=')).join('&');
}
