/*
 * Draws fields and sections from a list of options, holds their values and error messages, and
 * hands the values on once they pass the checks. A change is stored first, then reported, then
 * checked; submitting first collects texts still being typed and then checks every shown field.
 * Values and errors are each kept twice, as state for drawing and in a ref for reading at once,
 * because several changes can come before the next drawing. Checks may be asynchronous, so each
 * field counts its runs and an outdated result of a change is dropped.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef, useState } from 'react';
import { Pressable, type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isSameData } from '../../../base/values';
import { useI18nFormat } from '../../../i18n';
import { FormScroll } from '../../../platform/keyboard';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { KeyboardView } from '../../classic/KeyboardView';
import { ButtonWithRoleControl } from '../../newui/ButtonWithRoleControl';
import { takePendingTexts } from '../../shared/press/pendingTexts';
import type { ControlRight } from '../../shared/rights/permissions';
import { cannotBeEmpty, fieldError, fieldsOf, isFieldShown, isSection } from '../rules/fieldRules';
import type { FormErrors, FormFieldOption, FormValues } from '../rules/types';
import type { FieldLayout } from './FieldFrame';
import { FormItem } from './FormItem';

/** Every operation acts on the form's current values, so also on what is being typed. */
export type FormHandle = {
  /** True when the named fields, or all that are shown, are valid. */
  validate: (keys?: string[]) => Promise<boolean>;
  /** What the submit button does. */
  submit: () => void;
  /**
   * Collects pending texts first and returns a shallow copy: adding a key to it leaves the form
   * alone, but nested objects are shared.
   */
  getFormData: () => FormValues;
  /** Replaces all values. */
  setFormData: (values: FormValues) => void;
  /**
   * Empties the form, values and messages alike; it does not go back to `initialValues`.
   */
  resetForm: () => void;
  setError: (key: string, error: string) => void;
  clearError: (key: string) => void;
  clearAllErrors: () => void;
};

export type FormProps = {
  ref?: Ref<FormHandle>;
  options?: FormFieldOption[] | null;
  initialValues?: FormValues | null;
  /**
   * With true, only the first `initialValues` that has any key is taken over, and later ones are
   * ignored.
   */
  initOnce?: boolean;
  /**
   * Runs before the changed field is checked, so `errors` are still those from before this change.
   * Taking over `initialValues` or calling `setFormData` does not trigger it.
   */
  onChange?: (values: FormValues, errors: FormErrors) => void;
  onSubmit?: (values: FormValues) => void;
  layout?: FieldLayout;
  showRedStarForRequired?: boolean;
  submitText?: string;
  showButton?: boolean;
  btnDisabled?: boolean;
  disabled?: boolean;
  loading?: boolean;
  /** Permission action of the submit button. */
  action?: ControlRight;
  renderBeforForm?: ReactNode;
  renderBeforeSubmit?: ReactNode;
  renderAfterSubmit?: ReactNode;
  /**
   * false puts the fields in a plain view, and `useKeyboardController` and `extraHeight` then have
   * no effect.
   */
  withKeyboardHandler?: boolean;
  useKeyboardController?: boolean;
  extraHeight?: number;
  isFullPage?: boolean;
  style?: StyleProp<ViewStyle>;
  scrollViewStyle?: StyleProp<ViewStyle>;
  scrollViewContentContainerStyle?: StyleProp<ViewStyle>;
};

/**
 * One shared array, because `options` is a dependency of the effect that takes over initial
 * values; a fresh [] at each drawing would run it every time.
 */
const NO_OPTIONS: FormFieldOption[] = [];

/** A state whose newest value can be read at once, not only after the next drawing. */
function useLatestState<T>(start: T | (() => T)) {
  const [state, setState] = useState(start);
  const latest = useRef(state);
  // The ref is written before the state, so a second change in the same tick builds on the first
  // instead of overwriting it.
  const set = (next: T) => {
    latest.current = next;
    setState(next);
  };
  return [state, latest, set] as const;
}

/**
 * Returns a new object and leaves the given one as it is, since that one may be the current state.
 */
const withoutKey = <T,>(record: Record<string, T>, key: string) =>
  Object.fromEntries(Object.entries(record).filter(([name]) => name !== key));

/** The declarative form of the dark screens. It keeps its values; the owner reaches them through the handle. */
export function Form({
  ref,
  options: givenOptions,
  initialValues,
  initOnce = false,
  onChange,
  onSubmit,
  layout = 'vertical',
  showRedStarForRequired = true,
  submitText = 'base.finish',
  showButton = true,
  btnDisabled = false,
  disabled = false,
  loading = false,
  action,
  renderBeforForm,
  renderBeforeSubmit,
  renderAfterSubmit,
  withKeyboardHandler = true,
  useKeyboardController = false,
  extraHeight = 180,
  isFullPage = true,
  style,
  scrollViewStyle,
  scrollViewContentContainerStyle,
}: FormProps) {
  const options = givenOptions ?? NO_OPTIONS;
  const { t, i18n } = useI18nFormat();
  const { bottom } = useSafeAreaInsets();
  const [values, latestValues, setValues] = useLatestState<FormValues>(() => ({ ...initialValues }));
  const [errors, latestErrors, setErrors] = useLatestState<FormErrors>({});
  // Counts the checks that are waiting at the moment; above zero, the submit button is disabled
  // and shows the validating text.
  const [waitingCount, setWaitingCount] = useState(0);
  const [expanded, setExpanded] = useState<Record<string, boolean>>({});
  // True only while pending texts are being collected. `change` then stores the value but skips
  // the check of the single field.
  const isTaking = useRef(false);
  // Number of the latest check for each field. Two quick changes get 1 and 2; if check 1 ends
  // last, it finds 2 here and its result is dropped.
  const checks = useRef<Record<string, number>>({});

  // A field goes back to its initial value only when that is a new one: what the user has typed outlives rebuilt options.
  const taken = useRef<FormValues>({});
  const isInitialised = useRef(false);
  // Filled anew at each drawing, so the effect below can call the newest version without listing
  // it as a dependency.
  const takeOver = useRef((_given: [string, unknown][]) => {});
  takeOver.current = (given) => {
    const before = latestValues.current;
    // Most pages only hand back what the user has typed. What one fills in by itself answers the message under the field, too.
    const news = Object.fromEntries(given.filter(([key, value]) => !isSameData(before[key], value)));
    // Nothing differs from what the form holds, so neither values nor messages are touched and no
    // extra drawing follows.
    if (!Object.keys(news).length) return;
    setValues({ ...before, ...news });
    setErrors(Object.fromEntries(Object.entries(latestErrors.current).filter(([key]) => !(key in news))));
  };
  // Before the next letter can be typed: a text that comes back late would undo it.
  useLayoutEffect(() => {
    // As long as there are no options the form does not count as initialised, so values that
    // arrive before the options are still taken over in full later.
    if (!initialValues || !options.length) return;
    if (initOnce && (isInitialised.current || !Object.keys(initialValues).length)) return;
    const isFirst = !isInitialised.current;
    isInitialised.current = true;
    // Compared with the previous `initialValues`, not with the typed values. After { name: 'A' }
    // and a typed 'B', a new { name: 'A' } leaves 'B' alone, while { name: 'C' } replaces it.
    const news = Object.entries(initialValues).filter(([key, value]) => isFirst || !isSameData(taken.current[key], value));
    taken.current = initialValues;
    takeOver.current(news);
  }, [initialValues, options, initOnce]);

  // The field's own value is read from the ref, while `all` comes from the caller: `change` passes
  // the values from before the change, `validate` the current ones. Each waiting signal of true
  // needs a later false, or the submit button stays disabled.
  const check = (field: FormFieldOption, all: FormValues) =>
    fieldError(
      field,
      latestValues.current[field.key],
      all,
      cannotBeEmpty(field.title || field.titleName, i18n.language, t('base.cannotEmpty')),
      (isWaiting) => setWaitingCount((count) => count + (isWaiting ? 1 : -1)),
    );

  const change = async (key: string, value: unknown) => {
    const before = latestValues.current;
    const next = { ...before, [key]: value };
    setValues(next);
    onChange?.(next, latestErrors.current);
    const field = fieldsOf(options).find((one) => one.key === key);
    // A hidden field is stored but not checked, so it cannot gain a message that nobody sees.
    if (isTaking.current || !field || !isFieldShown(field, next)) return;
    const run = (checks.current[key] ?? 0) + 1;
    checks.current[key] = run;
    const error = await check(field, before);
    if (checks.current[key] !== run) return;
    // The errors are read after the wait, so messages that other fields received in the meantime
    // are kept.
    setErrors(error ? { ...latestErrors.current, [key]: error } : withoutKey(latestErrors.current, key));
  };

  // The flag covers just this synchronous call. `change` tests it before its first await, so every
  // text handed in during the call sees it set.
  const takePending = () => {
    isTaking.current = true;
    takePendingTexts();
    isTaking.current = false;
  };

  const validate = async (keys: string[] = []) => {
    // Must come before the values are read, or a text still being typed would be checked in its
    // old form.
    takePending();
    const all = latestValues.current;
    // An empty `keys` stands for all fields, and hidden ones are left out in either case.
    const fields = fieldsOf(options).filter((field) => (!keys.length || keys.includes(field.key)) && isFieldShown(field, all));
    // Raising the numbers outdates checks that earlier changes have started, so their late answers
    // cannot replace the result of this one.
    for (const { key } of fields) checks.current[key] = (checks.current[key] ?? 0) + 1;
    const found = await Promise.all(fields.map(async (field) => [field.key, await check(field, all)] as const));
    const next = Object.fromEntries(found.filter(([, error]) => error));
    // Replaces the whole record, so messages of fields that were not checked this time disappear
    // too.
    setErrors(next);
    // A message in a folded section would be seen by nobody.
    const wrong = options.filter((entry) => isSection(entry) && fieldsOf([entry]).some(({ key }) => next[key]));
    if (wrong.length) setExpanded((now) => ({ ...now, ...Object.fromEntries(wrong.map(({ key }) => [key, true])) }));
    // Also true when there was no field to check.
    return !Object.keys(next).length;
  };

  // Messages that are on the page follow a change of the language.
  const checkAgain = useRef(validate);
  // Lets the effect depend on the language alone and still use the current options and texts.
  checkAgain.current = validate;
  // biome-ignore lint/correctness/useExhaustiveDependencies: see above
  useEffect(() => {
    const wrong = Object.keys(latestErrors.current);
    // The length test matters: an empty list would make `validate` check every field, and a form
    // nobody has touched would show messages.
    if (wrong.length) checkAgain.current(wrong);
  }, [i18n.language]);

  // Without a dependency list the handle is rebuilt after each drawing, so its functions work with
  // the current options and flags.
  useImperativeHandle(ref, () => ({
    validate,
    submit: () => submit(),
    getFormData: () => {
      takePending();
      return { ...latestValues.current };
    },
    setFormData: setValues,
    resetForm: () => {
      setValues({});
      setErrors({});
    },
    // Built from the ref, so two calls in a row keep both messages.
    setError: (key, error) => setErrors({ ...latestErrors.current, [key]: error }),
    clearError: (key) => setErrors(withoutKey(latestErrors.current, key)),
    clearAllErrors: () => setErrors({}),
  }));

  const submit = async () => {
    // The handle can call this without the button, so the button's own conditions are tested
    // again.
    if (btnDisabled || disabled || loading) return;
    // Not awaited yet: `validate` runs at once up to its first await, so pending texts are already
    // stored when the values are read next.
    const answer = validate();
    // A check may take time, and the fields stay open: only what was checked is handed on.
    const checked = latestValues.current;
    if (await answer) onSubmit?.(checked);
  };

  // `index` counts within the options or within the section, hidden fields included. A row at
  // index 1 therefore keeps its upper margin even when the field at 0 is not shown.
  const drawField = (field: FormFieldOption, index: number) =>
    isFieldShown(field, values) && (
      <View key={field.key} style={layout === 'horizontal' && index > 0 && styles.nextRow}>
        <FormItem
          field={field}
          formData={values}
          errors={errors}
          handleValueChange={change}
          shouldShowField={(one) => isFieldShown(one, values)}
          layout={layout}
          index={index}
          showRedStarForRequired={showRedStarForRequired}
        />
        {field.renderAfterItem}
      </View>
    );

  // A collapsible section starts folded, because `expanded` is empty at first; any other section
  // is always open. The heading is drawn only with a title, and it is what the user presses to
  // unfold.
  const drawSection = (section: FormFieldOption) => {
    const isOpen = !section.collapsible || !!expanded[section.key];
    return (
      <View key={section.key}>
        {!!section.title && (
          <Pressable
            accessibilityRole={section.collapsible ? 'button' : 'header'}
            aria-expanded={section.collapsible ? isOpen : undefined}
            disabled={!section.collapsible}
            onPress={() => setExpanded({ ...expanded, [section.key]: !isOpen })}
            style={styles.heading}
          >
            <Text style={styles.headingText}>{section.title}</Text>
            {section.collapsible && <Text style={styles.headingText}>{isOpen ? '−' : '+'}</Text>}
          </Pressable>
        )}
        {isOpen && section.fields?.map(drawField)}
      </View>
    );
  };

  const fields = (
    <>
      {renderBeforForm}
      {options.map((entry, index) => (isSection(entry) ? drawSection(entry) : drawField(entry, index)))}
    </>
  );

  const isWaiting = waitingCount > 0;
  // The same fields go into one of three containers: a plain view, the scroll view of the keyboard
  // controller, or the keyboard view. The submit area stands outside them and does not scroll
  // along.
  return (
    <View style={[styles.form, isFullPage && { paddingBottom: bottom }, style]}>
      {!withKeyboardHandler ? (
        <View style={[styles.scroll, scrollViewStyle]}>{fields}</View>
      ) : useKeyboardController ? (
        <FormScroll
          bottomOffset={40}
          keyboardShouldPersistTaps="handled"
          showsVerticalScrollIndicator={false}
          style={[styles.scroll, scrollViewStyle]}
          contentContainerStyle={scrollViewContentContainerStyle}
        >
          {fields}
        </FormScroll>
      ) : (
        <KeyboardView extraHeight={extraHeight} style={[styles.scroll, scrollViewStyle]}>
          {fields}
        </KeyboardView>
      )}
      {renderBeforeSubmit}
      {showButton && (
        <ButtonWithRoleControl
          action={action}
          title={t(isWaiting ? 'base.validating' : submitText)}
          loading={loading}
          disabled={btnDisabled || disabled || loading || isWaiting}
          onPress={submit}
          containerStyle={styles.button}
        />
      )}
      {renderAfterSubmit}
    </View>
  );
}

const styles = myStyleSheet.create({
  form: { flex: 1 },
  scroll: { flex: 1 },
  nextRow: { marginTop: 8 },
  heading: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', paddingTop: 24, paddingBottom: 4 },
  headingText: { color: AppTheme.whiteColor, fontSize: 16, fontWeight: 'bold' },
  button: { marginVertical: 16 },
});
