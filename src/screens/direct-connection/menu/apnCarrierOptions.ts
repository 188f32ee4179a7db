export interface Carrier {
  name: string;
  /** Country and carrier. */
  desc: string;
  /** The access point, where `name` is only a label for it. */
  allName?: string;
}

/** Access points of mobile networks. The last one is taken while the module has none. */
export const apnCarrierOptions: Carrier[] = [
  { name: 'cmnet', desc: '中国移动' },
  { name: '3gnet', desc: '中国联通' },
  { name: 'ctnet', desc: '中国电信' },
  { name: 'imis/internet', desc: '印度 Idea' },
  { name: 'www', desc: '印度 Vodafone' },
  { name: 'bsnlnet', desc: '印度 BSNL' },
  { name: 'jionet', desc: '印度 Jio' },
  { name: 'airtelgprs.com', desc: '印度 Airtel' },
  { name: 'dialogbb', desc: '斯里兰卡 Dialog' },
  { name: 'internet', desc: '加纳 MTN' },
  { name: 'jazzconnect.mobilinkworld.com', desc: '巴基斯坦 Jazz' },
  { name: 'internet.ais', desc: '泰国 AIS' },
  { name: 'www.dtac.co.th', desc: '泰国 DTAC' },
  { name: 'Telekom HU', desc: '匈牙利 Telekom', allName: 'internet.telekom' },
  { name: 'Yettel HU', desc: '匈牙利 Yettel', allName: 'online' },
  { name: 'MTN NG', desc: '尼日利亚 MTN', allName: 'web.gprs.mtnnigeria.net' },
  { name: 'Airtel NG', desc: '尼日利亚 Airtel', allName: 'internet.ng.airtel.com' },
  { name: 'Orange FR', desc: '法国 Orange', allName: 'orange' },
];
