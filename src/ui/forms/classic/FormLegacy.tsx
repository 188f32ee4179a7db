/*
 * Draws a form from a list of row options; it keeps the errors, while the values belong to the
 * screen. A change in a row goes into `latest`, then to the screen through `onChange`, and returns
 * as a new `value`. The footer button and `verifyForm` run the same check, which takes over
 * unfinished typing before it looks at the rows; `onConfirm` follows only when the button's check
 * finds no error. `Rows` draws the content, and the layout decides what stands around it.
 */
import {
  type ReactNode,
  type Ref,
  useCallback,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useReducer,
  useRef,
  useState,
} from 'react';
import { type LayoutChangeEvent, ScrollView, type StyleProp, StyleSheet, Text, type TextStyle, View, type ViewStyle } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../../i18n';
import { AppTheme } from '../../../theme';
import { myStyleSheet } from '../../../theme/style';
import { ButtonWithRoleControl } from '../../classic/ButtonWithRoleControl';
import { Card } from '../../classic/Card';
import { RefreshView } from '../../classic/RefreshView';
import { takePendingTexts } from '../../shared/press/pendingTexts';
import type { ControlRight } from '../../shared/rights/permissions';
import { checkClassicForm, isRowShown } from '../rules/rowRules';
import type { FormErrors, FormItemOption, FormValues } from '../rules/types';
import { useOnChange } from '../useOnChange';
import { FormDeleteLink } from './FormDeleteLink';
import { FormItemLegacy } from './FormItemLegacy';
import { KeyboardFormBody } from './KeyboardFormBody';

export type FormLegacyHandle = {
  /** Takes over what is being typed and checks the rows. True when there ARE errors. */
  verifyForm: (onErrors?: (errors: FormErrors) => void) => boolean;
  /** The newest values, with what is being typed. For event handlers: the screen's own are those of the last render. */
  readonly values: FormValues;
  /**
   * The errors as of the last render. Right after `verifyForm` these are still the old ones; the
   * fresh ones go to its callback.
   */
  readonly error: FormErrors;
};

export type FormLegacyProps = {
  ref?: Ref<FormLegacyHandle>;
  options?: FormItemOption[] | null;
  /** Belongs to the screen, which gets a new map after every change. */
  value?: FormValues | null;
  /**
   * "add" when left out. "view" drops the footer button of the scrolling layout unless `showBtn`
   * asks for it.
   */
  mode?: string;
  showBtn?: boolean;
  btnText?: string;
  /** Permission action of the footer button. */
  action?: ControlRight;
  loading?: boolean;
  disabled?: boolean;
  title?: ReactNode;
  titleAlign?: TextStyle['textAlign'];
  before?: ReactNode;
  after?: ReactNode;
  /**
   * Stands in a card of its own below the form; a `pure` form leaves it out.
   */
  afterCard?: ReactNode;
  /** "full-page" fills the height of the page. */
  layout?: string;
  /** Only the form's card. */
  pure?: boolean;
  /**
   * Layout of the rows; a row with its own `layout` overrides it.
   */
  itemLayout?: string;
  noShadow?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * The last row is then not marked as last.
   */
  showAllLines?: boolean;
  hasPullRefresh?: boolean;
  showError?: boolean;
  error?: FormErrors;
  autoVerify?: boolean;
  /** Also check rows that may stay empty but hold a value. */
  verifyed?: boolean;
  /**
   * The second map holds, for each row changed so far, the message that came with its latest
   * change.
   */
  onChange?: (values: FormValues, messages: Record<string, unknown>) => void;
  onConfirm?: (values: FormValues) => void;
  onError?: (errors: FormErrors) => void;
  onDelete?: () => void;
};

/**
 * Constants, so a prop left out stands for the same object on each render.
 */
const NO_OPTIONS: FormItemOption[] = [];
const NO_VALUES: FormValues = {};
const NO_ERRORS: FormErrors = {};

/** The declarative form of the light screens. */
export function FormLegacy(props: FormLegacyProps) {
  const { ref, mode = 'add', showBtn = mode !== 'view', disabled = false, loading = false } = props;
  const options = props.options ?? NO_OPTIONS;
  const value = props.value ?? NO_VALUES;
  const { layout, pure = false, noShadow, containerStyle, afterCard, btnText, action, hasPullRefresh = true, showError = true } = props;
  const { t, i18n } = useI18nFormat();
  const { bottom } = useSafeAreaInsets();
  const [errors, setErrors] = useState(props.error ?? NO_ERRORS);
  useOnChange(props.error, () => setErrors(props.error ?? NO_ERRORS));
  const [blurFlag, setBlurFlag] = useState(false);
  // The top of each row as last laid out, read when the form scrolls to the first error. A ref,
  // because a new position needs no render.
  const positions = useRef<Record<string, number>>({});
  const messages = useRef<Record<string, unknown>>({});
  const scroll = useRef<ScrollView>(null);

  // Two changes can come before the next render: the second builds on the first. From that render on only the screen's values
  // count, so a change that the screen has refused is not submitted.
  const latest = useRef(value);
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  // Has no dependency list on purpose: it must run after each render, also when `value` is still
  // the same object.
  useLayoutEffect(() => {
    latest.current = value;
  });

  const change = (key: string, next: unknown, message: unknown) => {
    latest.current = { ...latest.current, [key]: next };
    messages.current = { ...messages.current, [key]: message };
    props.onChange?.(latest.current, messages.current);
    // Needed when the screen refuses a change and so does not render: this render lets the layout
    // effect above put the screen's values back into `latest`.
    rerender();
  };

  const findErrors = () =>
    checkClassicForm(options, latest.current, { language: i18n.language, emptyText: t('base.cannotEmpty'), verifyed: props.verifyed });

  // Messages that are on the page follow a change of the language.
  useOnChange(i18n.language, () => {
    // Only rows that already show a message get a new one, so the change of language brings up no
    // further errors. A row that has become valid keeps its key with an empty text.
    const found = findErrors();
    setErrors(Object.fromEntries(Object.keys(errors).map((key) => [key, found[key] ?? ''])));
  });

  const check = (onErrors?: (errors: FormErrors) => void) => {
    // Has to come before `findErrors`, or the check would judge the values without the text still
    // being typed.
    takePendingTexts();
    setBlurFlag(true);
    // Falls back in a later task, so the rows get a render with the flag raised and the next check
    // can raise it again.
    setTimeout(() => setBlurFlag(false));
    const found = findErrors();
    if (Object.keys(found).length) {
      props.onError?.(found);
      onErrors?.(found);
    }
    // Also runs when nothing was found, which clears the messages of an earlier check.
    if (showError) setErrors(found);
    return found;
  };

  // Screens write their options inline and set state in `onError`: only other values or other errors ask for another check.
  const autoChecked = useRef('');
  useEffect(() => {
    // Compared as text, so new objects with equal content do not count as a change. While
    // `autoVerify` is off the text is empty, so switching it on again brings a new check.
    const state = props.autoVerify ? JSON.stringify([value, findErrors()]) : '';
    if (state === autoChecked.current) return;
    // Stored before the check, whose state changes bring this effect round again.
    autoChecked.current = state;
    if (state) check();
  });

  // Renewed on each render, so its functions see the current options and errors.
  useImperativeHandle(ref, () => ({
    verifyForm: (onErrors) => Object.keys(check(onErrors)).length > 0,
    // Reading this has an effect: pending texts are taken over first, which can call `onChange`.
    get values() {
      takePendingTexts();
      return latest.current;
    },
    error: errors,
  }));

  const confirm = () => {
    // The first key in the order of the found errors; undefined means that there are none.
    const [first] = Object.keys(check());
    if (first === undefined) props.onConfirm?.(latest.current);
    else if (layout !== 'full-page' && positions.current[first] !== undefined) scroll.current?.scrollTo({ y: positions.current[first] });
  };

  const keepPosition = useCallback((key: string, { nativeEvent }: LayoutChangeEvent) => {
    positions.current[key] = nativeEvent.layout.y;
  }, []);

  const isPage = layout === 'full-page';
  const body = (
    <Rows
      {...props}
      options={options}
      values={value}
      errors={errors}
      blurFlag={blurFlag}
      onItemChange={change}
      onItemLayout={keepPosition}
    />
  );
  // The bottom margin follows the safe area: an inset of 34 gives 54 on a full page and 34
  // elsewhere, no inset gives 20 and 16.
  const button = (
    <ButtonWithRoleControl
      action={action}
      title={btnText ?? t('base.finish')}
      loading={loading}
      disabled={disabled}
      onPress={confirm}
      containerStyle={[styles.button, { marginBottom: isPage ? bottom + 20 : bottom || 16 }]}
    />
  );
  const card = (content: ReactNode) => (
    <Card noShadow={noShadow} containerStyle={containerStyle ?? styles.card} contentStyle={styles.cardContent}>
      {content}
    </Card>
  );

  // "full-page" is asked first, so together with `pure` it keeps the page and its button and loses
  // just `afterCard`.
  const page = () => {
    if (isPage) {
      return (
        <View style={styles.page}>
          <KeyboardFormBody footer={button}>
            <Card noShadow={noShadow} containerStyle={styles.pageCard} contentStyle={styles.pageCardContent}>
              <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.pageRows}>
                {body}
              </ScrollView>
            </Card>
          </KeyboardFormBody>
          {!pure && !!afterCard && card(afterCard)}
        </View>
      );
    }
    if (pure) return card(body);
    return (
      <RefreshView ref={scroll as never} useKeyboardScroll bottomOffset={40} hasPullRefresh={hasPullRefresh} style={styles.page}>
        {card(body)}
        {!!afterCard && card(afterCard)}
        {showBtn && button}
      </RefreshView>
    );
  };
  return page();
}

type RowsProps = FormLegacyProps & {
  options: FormItemOption[];
  values: FormValues;
  errors: FormErrors;
  blurFlag: boolean;
  onItemChange: (key: string, value: unknown, message: unknown) => void;
  onItemLayout: (key: string, event: LayoutChangeEvent) => void;
};

/** Title, rows and delete link: what stands in the form's card. */
function Rows({ options, values, errors, blurFlag, onItemChange, onItemLayout, ...form }: RowsProps) {
  // The defaults for `mode` and `titleAlign` are set here because the form passes its props on as
  // they came.
  const { before, after, title, titleAlign = 'left', mode = 'add', itemLayout, disabled, showAllLines, onDelete } = form;
  const shown = options.filter(isRowShown);
  // Rows that lead to a page hand these on to it: passwords stay here.
  const hidden = options.filter(({ type }) => type === 'password').map(({ key }) => key);
  // Built from all options, also those not shown: with a password row `pin`, { name, pin } becomes
  // { name }. Values without a row stay in.
  const openValues = Object.fromEntries(Object.entries(values).filter(([key]) => !hidden.includes(key)));
  return (
    <View style={styles.rows}>
      {before}
      {typeof title === 'string' ? (
        <Text accessibilityRole="header" style={[styles.title, { textAlign: titleAlign }]}>
          {title}
        </Text>
      ) : (
        title
      )}
      {shown.map(({ key, ...row }, index) => {
        // The order of the props below matters: a row's own members override what stands before
        // them, such as `mode` or `value`, but not `error`, `onChange` and the others after them.
        const entry = values[key];
        // Called with the row without its `key`, which was split off above.
        const { onPress } = row;
        return (
          <FormItemLegacy
            key={key}
            fieldName={key}
            topValue={openValues}
            mode={mode}
            // Records that a page has handed back show by their text.
            value={entry && typeof entry === 'object' ? (entry as { text?: unknown }).text : entry}
            layout={itemLayout}
            handleJump={onPress && (() => onPress(row))}
            {...row}
            isLast={index === shown.length - 1 && !showAllLines && !onDelete}
            disabled={row.disabled || disabled}
            blurFlag={blurFlag}
            error={errors[key]}
            onChange={(next: unknown, message: unknown) => onItemChange(key, next, message)}
            onLayout={(event: LayoutChangeEvent) => onItemLayout(key, event)}
          />
        );
      })}
      {!!onDelete && <FormDeleteLink onClick={onDelete} />}
      {after}
    </View>
  );
}

const styles = {
  ...StyleSheet.create({
    page: { flex: 1, backgroundColor: AppTheme.bgColor },
    pageCard: { flex: 1 },
    pageCardContent: { flex: 1, padding: 0 },
  }),
  ...myStyleSheet.create({
    card: { marginHorizontal: 16, marginTop: 16 },
    cardContent: { paddingVertical: 0, paddingHorizontal: 16 },
    pageRows: { paddingHorizontal: 16, paddingBottom: 16 },
    rows: { paddingBottom: 16 },
    title: { fontSize: 16, lineHeight: 24, fontWeight: 'bold', color: '#111111', marginTop: 16, marginBottom: 4 },
    button: { marginHorizontal: 16, marginTop: 16 },
  }),
};
