import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { useHandlers } from '../../core/hooks/useHandlers';
import { changeFilter, type FilterOption, type FilterValues, lacksEndDate } from './rules/filterValues';
import { useOnChange } from './useOnChange';

export type FilterPanelProps = {
  options: FilterOption[] | null | undefined;
  /** What the owner has applied; it passes back what it was told. */
  value?: FilterValues | null;
  onChange?: (values: FilterValues) => void;
  placeholder?: string;
  showInput?: boolean;
  showClear?: boolean;
  hideFilter?: boolean;
  /** Given, changes that were not confirmed outlive the closing of the panel. */
  historyAccount?: React.ReactNode;
  onFocus?: () => void;
  onBlur?: () => void;
  onVisible?: (isOpen: boolean) => void;
};

const NO_FILTER: FilterValues = {};

/** Working values and reports of a filter panel, for both looks. */
export function useFilterPanel({ value: applied, onChange, historyAccount, onFocus, onBlur, onVisible }: FilterPanelProps) {
  const value = applied ?? NO_FILTER;
  const [isOpen, setOpen] = useState(false);
  const [working, setWorking] = useState(value);
  const [lastChanged, setLastChanged] = useState('');
  useOnChange(JSON.stringify(value), () => setWorking(value));

  const tellVisible = useRef(onVisible);
  tellVisible.current = onVisible;
  useEffect(() => {
    tellVisible.current?.(isOpen);
  }, [isOpen]);

  const close = () => {
    setOpen(false);
    if (!historyAccount) setWorking(value);
  };
  const leaveWith = (values: FilterValues) => {
    Keyboard.dismiss();
    onChange?.(values);
    close();
  };

  const { commitSearch } = useHandlers({
    commitSearch(text: string) {
      const next = changeFilter(working, 'search', text);
      setWorking(next);
      onChange?.(next);
    },
  });

  return {
    isOpen,
    working,
    hasFilter: Object.keys(value).length > 0,
    // Whoever goes on to another filter means a period with an open end.
    canConfirm: lastChanged !== 'dateTime' || !lacksEndDate(working),
    open: () => setOpen(true),
    close,
    leave: () => {
      Keyboard.dismiss();
      close();
    },
    confirm: () => leaveWith(working),
    reset: () => {
      setWorking(NO_FILTER);
      leaveWith({});
    },
    change: (key: string, next: unknown) => {
      setLastChanged(key);
      setWorking((last) => changeFilter(last, key, next));
    },
    /** A cleared or scanned search is applied at once. The scanner answers when the panel has long been closed: what was dropped with it stays dropped. */
    commitSearch,
    search: {
      value: String(working.search ?? ''),
      onFocus: () => onFocus?.(),
      onBlur: () => (isOpen ? onBlur?.() : onChange?.(working)),
    },
  };
}

export type FilterPanel = ReturnType<typeof useFilterPanel>;
