import { type ReactNode, useRef, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { isUnitMode, type PanelLimits, type PanelOption, type PanelOptionGroup, panelRows, tapOption } from './rules/optionPanel';
import { useOnChange } from './useOnChange';

export type OptionPanelProps = PanelLimits & {
  options?: (PanelOption | PanelOptionGroup)[] | null;
  /** The confirmed selection. */
  value?: (PanelOption | undefined)[] | null;
  disabled?: boolean;
  /** The left button empties the selection and leaves the panel open. */
  isReset?: boolean;
  hideHeader?: boolean;
  showHeaderBtn?: boolean;
  hideHeaderConfirmBtn?: boolean;
  /** The panel opens only when this gives true. */
  pressBefore?: () => boolean;
  /** The panel has opened. */
  onClick?: () => void;
  onChange?: (chosen: PanelOption[]) => void;
  /** The panel was left without a choice. */
  onClose?: () => void;
};

/** What the panels of both looks take beside their rules. */
export type OptionPanelLook = {
  title?: string;
  /** "single" or "single:title+desc", alone or in a list. */
  layout?: string | string[];
  activeOpacity?: number;
  style?: StyleProp<ViewStyle>;
  /** The area that opens the panel. */
  children?: ReactNode;
  /** Draws an own trigger, which calls `open`. */
  trigger?: (open: () => void) => ReactNode;
  before?: ReactNode;
  after?: ReactNode;
  loading?: boolean;
  loadingText?: string;
  itemHeight?: number;
  setHeightStyle?: StyleProp<ViewStyle>;
};

const NOTHING: PanelOption[] = [];

/** Selection and rules of an option list panel, for both looks. `toast` shows a message key inside the panel. */
export function useOptionPanel(props: OptionPanelProps, toast: (key: string) => void) {
  const value = props.value ?? NOTHING;
  const { options, orderByGroup, minCount = 0, maxCount = 2, isReset = false } = props;
  const { hideHeader = false, showHeaderBtn = true, hideHeaderConfirmBtn = false } = props;
  const [isOpen, setOpenState] = useState(false);
  // The second tap of a double tap can come before the render that closes the panel.
  const takesTaps = useRef(false);
  const setOpen = (next: boolean) => {
    takesTaps.current = next;
    setOpenState(next);
  };
  const [chosen, setChosen] = useState(value);
  // Owners build the list anew at every drawing: only other keys are another selection.
  const keys = JSON.stringify(value.map((option) => option?.key));
  useOnChange(keys, () => setChosen(value));
  const rows = panelRows(options, orderByGroup);
  const confirmsAtOnce = maxCount === 1 && (hideHeader || !showHeaderBtn || hideHeaderConfirmBtn);

  const open = () => {
    if (props.disabled || (props.pressBefore && !props.pressBefore())) return;
    // The owner may have refused the last choice.
    setChosen(value);
    setOpen(true);
    props.onClick?.();
  };

  const confirm = (list = chosen) => {
    if (!takesTaps.current) return;
    if (!rows.length) setOpen(false);
    if (list.length < minCount) {
      toast('paramsSelect.minChoose');
      return;
    }
    setOpen(false);
    props.onChange?.(list as PanelOption[]);
  };

  const tap = (option: PanelOption) => {
    if (!takesTaps.current) return;
    const next = tapOption(chosen, option, props) as PanelOption[] | null;
    if (!next) {
      toast('paramsSelect.maxChooseUnit');
      return;
    }
    setChosen(next);
    if (confirmsAtOnce) confirm(next);
  };

  const dismiss = () => {
    if (!takesTaps.current) return;
    setOpen(false);
    setChosen(value);
    props.onClose?.();
  };

  return {
    isOpen,
    open,
    rows,
    chosen,
    isGrouped: isUnitMode(props),
    tap,
    confirm: () => confirm(),
    dismiss,
    /** The left button. */
    cancel: isReset ? () => setChosen(NOTHING) : dismiss,
    cancelKey: isReset ? 'base.reset' : 'base.cancelTxt',
  };
}
