/**
 * What a request is about: an id, or an object with all that the reply depends on (`{ stationId, day }`). Objects are compared by
 * content. Without a subject nothing is fetched, so `id && { id, day }` waits for the id.
 */
export type Subject = string | number | boolean | object | null | undefined;

/** A subject that is there. */
export type Given<S extends Subject> = Exclude<S, false | '' | null | undefined>;

export function subjectKey(subject: Subject): string | undefined {
  if (subject === undefined || subject === null || subject === false || subject === '') return undefined;
  return typeof subject === 'object' ? JSON.stringify(subject) : String(subject);
}
