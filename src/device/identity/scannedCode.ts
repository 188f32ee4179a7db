/** What a device's label holds: its serial number and, behind a "-" or a comma, its check code. */
export function readScannedCode(text: string): { sn: string; code: string } {
  const [sn, code = ''] = text.replace('-', ',').split(',');
  return { sn, code };
}
