/**
 * Builds a PDF by hand: lines are cut into pages, pages become numbered objects, and a table of
 * byte offsets follows them. Text is reduced to ASCII first, so that string lengths equal byte
 * counts.
 */
const LINES_A_PAGE = 54;

const literal = (text: string) => `(${text.replace(/[^ -~]/g, '?').replace(/[\\()]/g, '\\$&')})`;

/** A plain document of text lines on A4 pages. */
export function pdf(lines: string[]): Response {
  const pages = Array.from({ length: Math.ceil(lines.length / LINES_A_PAGE) }, (_, page) =>
    lines.slice(page * LINES_A_PAGE, (page + 1) * LINES_A_PAGE),
  );
  // Objects 1 to 3 are fixed; page i is object 4 + 2i and its text 5 + 2i, so two pages take 4 to
  // 7. Inserting an object shifts these references.
  const objects = [
    '<</Type/Catalog/Pages 2 0 R>>',
    `<</Type/Pages/Count ${pages.length}/Kids[${pages.map((_, page) => `${4 + 2 * page} 0 R`).join(' ')}]>>`,
    '<</Type/Font/Subtype/Type1/BaseFont/Helvetica>>',
    ...pages.flatMap((page, index) => {
      const text = `BT /F 10 Tf 14 TL 50 806 Td ${page.map((line) => `${literal(line)}'`).join(' ')} ET`;
      return [
        `<</Type/Page/Parent 2 0 R/MediaBox[0 0 595 842]/Resources<</Font<</F 3 0 R>>>>/Contents ${5 + 2 * index} 0 R>>`,
        `<</Length ${text.length}>>\nstream\n${text}\nendstream`,
      ];
    }),
  ];
  let file = '%PDF-1.4\n';
  let table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  for (const [index, object] of objects.entries()) {
    // Must run before the object is appended, as it records where the object starts.
    table += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
  }
  const end = `trailer\n<</Size ${objects.length + 1}/Root 1 0 R>>\nstartxref\n${file.length}\n%%EOF\n`;
  return new Response(file + table + end, { headers: { 'content-type': 'application/pdf' } });
}
