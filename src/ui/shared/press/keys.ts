type KeyPress = { key?: string; nativeEvent?: { key?: string }; preventDefault: () => void };

/**
 * Key presses of a focused view, which only a browser (or a phone with a keyboard) sends. Spread into a View:
 * `{...onKeys({ ArrowDown: next })}`.
 */
export const onKeys = (actions: Record<string, () => void>): object => ({
  focusable: true,
  tabIndex: 0,
  onKeyDown: (event: KeyPress) => {
    const action = actions[event.key ?? event.nativeEvent?.key ?? ''];
    if (!action) return;
    event.preventDefault();
    action();
  },
});
