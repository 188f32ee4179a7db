/** A record as the cloud sends it: any field or list, at any depth, may be missing or null. Write `T` without `?` and `| null`. */
export type FromCloud<T> = T extends readonly (infer Entry)[]
  ? FromCloud<Entry>[]
  : T extends object
    ? { [Field in keyof T]?: FromCloud<T[Field]> | null }
    : T;
