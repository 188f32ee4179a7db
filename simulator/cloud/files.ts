import { type Feature, open, refuse } from '../cloud';
import type { Simulator } from '../simulator';

const filesOf = (simulator: Simulator) => simulator.memory('files', () => [] as File[]);

/** Uploaded pictures. The fault "empty" on the upload answers that nothing was stored. */
export default {
  'POST /app/file/upload': ({ body, headers, simulator }) => {
    if (!(body?.file instanceof File)) return refuse('There is no part "file".');
    const number = filesOf(simulator).push(body.file);
    return `http://${headers.host}/files/${number}/${encodeURIComponent(body.file.name)}`;
  },
  // Pictures are shown by their address alone, without a session.
  'GET /files/:number/:name': open(({ params, simulator }) => {
    const file = filesOf(simulator)[Number(params.number) - 1];
    return file ? new Response(file, { headers: { 'content-type': file.type } }) : new Response(null, { status: 404 });
  }),
} satisfies Feature;
