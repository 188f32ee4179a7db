import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useRef, useState } from 'react';
import { asList } from '../../../base/lists';
import { StorageUtils } from '../../../base/storage';

const KEY = 'historyStationNames';
const LENGTH = 10;

/** A name that is there already keeps its place. */
export const withName = (names: string[], name: string) => (!name || names.includes(name) ? names : [name, ...names].slice(0, LENGTH));

/** The names that the user has searched for, newest first, and whether their drop-down is open. */
export function useNameHistory() {
  const [names, setNames] = useState<string[]>([]);
  const [isOpen, setOpen] = useState(false);
  const newest = useRef(names);
  const show = useCallback((next: string[]) => {
    newest.current = next;
    setNames(next);
  }, []);
  useFocusEffect(
    useCallback(() => {
      StorageUtils.get(KEY).then((stored) => show(asList(stored).filter((name) => typeof name === 'string')), console.log);
    }, [show]),
  );
  const store = (next: string[]) => {
    if (next === newest.current) return;
    show(next);
    StorageUtils.add(KEY, next);
  };
  return {
    names,
    isOpen,
    open: () => setOpen(true),
    close: () => setOpen(false),
    add: (name: string) => store(withName(newest.current, name)),
    remove: (name: string) => store(newest.current.filter((one) => one !== name)),
  };
}

export type StationNameHistory = ReturnType<typeof useNameHistory>;
