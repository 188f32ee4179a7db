import { filePart } from '../../platform/upload';
import { post } from './calls';

/** Stores a multipart body with the one part "file"; gives the stored file's address, "" when the cloud kept nothing. */
export const uploadFile = (data: FormData) =>
  post<string>('own', '/app/file/upload', data, {
    headers: { Accept: 'application/json', 'Content-Type': 'multipart/form-data' },
    changes: false,
  });

/** Stores a file of the phone. */
export async function uploadFrom(uri: string) {
  const { value, name } = await filePart(uri);
  const data = new FormData();
  data.append('file', value, name);
  return uploadFile(data);
}
