const titles: [RegExp, string][] = [
  [/^\/f\/\w+\/termsOfUse\.html$/, 'Terms of use'],
  [/^\/f\/\w+\/privacyPolicy\.html$/, 'Privacy policy'],
  [/^\/app\.html$/, 'Statement'],
  [/^\/website$/, 'The maker’s website'],
  [/^\/download\/\w+$/, 'Download the app'],
  [/^\/website(\/\w\w)?\/downloads\.html$/, 'Downloads'],
  [/^\/community\/online-tools\.html$/, 'Design tools'],
  [/^\/webview\/\w+\.html$/, 'Help'],
  [/^\/warranty$/, 'Warranty registration'],
];

/** The edition's web pages. */
export function page(path: string): Response | undefined {
  const title = titles.find(([pattern]) => pattern.test(path))?.[1];
  if (!title) return;
  // An empty href leads back to the same page, so the three links cover the page itself, another
  // page and a mail address.
  const links = `<p><a href="">This page</a>, <a href="/website">our website</a>, <a href="mailto:help@example.com">a mail</a></p>`;
  // Eight sentences in each of six paragraphs make the page scroll.
  const text = `<p>${`This page stands for the real one. It is long enough to scroll. `.repeat(8)}</p>`.repeat(6);
  return new Response(
    `<!doctype html><html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title></head>` +
      `<body style="font-family:sans-serif;padding:16px"><div class="privacyPolicy"><h1>${title}</h1>${links}${text}</div></body></html>`,
    { headers: { 'content-type': 'text/html; charset=utf-8' } },
  );
}
