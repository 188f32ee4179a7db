// What a page holds in memory, for the benchmarks.
import { writeFileSync } from 'node:fs';
import type { CDPSession } from '@playwright/test';

/**
 * Bytes that the page's own objects take. Compiled code and what the browser's tools remember grow by themselves, and do not count.
 * With a `file` the snapshot is kept: the browser's Memory panel opens it.
 */
export async function heap(control: CDPSession, file?: string): Promise<number> {
  const parts: string[] = [];
  const take = ({ chunk }: { chunk: string }) => parts.push(chunk);
  control.on('HeapProfiler.addHeapSnapshotChunk', take);
  await control.send('HeapProfiler.collectGarbage');
  await control.send('HeapProfiler.takeHeapSnapshot', { reportProgress: false });
  control.off('HeapProfiler.addHeapSnapshotChunk', take);
  const text = parts.join('');
  if (file) writeFileSync(file, text);
  const { snapshot, nodes } = JSON.parse(text);
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [type, size] = ['type', 'self_size'].map((name) => fields.indexOf(name));
  let bytes = 0;
  for (let at = 0; at < nodes.length; at += fields.length)
    if (!['code', 'native', 'hidden', 'object shape'].includes(types[0][nodes[at + type]])) bytes += nodes[at + size];
  return bytes;
}
