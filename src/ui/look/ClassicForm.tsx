/*
 * Splits the fields into notes and rows and draws them either as one long list with its own
 * button, or as a card per section above a shared button. A card reports its changes to `change`,
 * which merges them into `latest` and passes the whole to the page, whose values come back as
 * props. On submit, the shared button asks the mounted cards for mistakes through `cards` and
 * sends `latest` only when there are none.
 */
import { type ReactNode, useLayoutEffect, useReducer, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useI18nFormat } from '../../i18n';
import { FormLegacy, type FormLegacyHandle } from '../forms/classic/FormLegacy';
import { KeyboardFormBody } from '../forms/classic/KeyboardFormBody';
import { useFieldChain } from '../forms/fieldChain';
import type { FormValues } from '../forms/rules/types';
import { Button } from './Button';
import { Card } from './Card';
import type { FormProps } from './Form';
import { classicRow, type Field, sectionsOf, usePairError } from './field';
import { Notes } from './Notes';
import { Page } from './Page';

/** `Form` as the classic look draws it. */
export function ClassicForm({
  fields,
  kind,
  values,
  onSubmit,
  isBusy,
  isLocked,
  action,
  submitText = 'base.finish',
  ...page
}: FormProps<FormValues>) {
  const { t } = useI18nFormat();
  const { bottom } = useSafeAreaInsets();
  const isAccount = kind === 'account';
  const error = usePairError(fields, values);

  // Fields of two cards can tell their texts before the next render. From that render on only the page's values count.
  const latest = useRef(values);
  // Forces a render after a change even if the page keeps its old values, so that the effect below
  // can drop a refused change from `latest`.
  const [, rerender] = useReducer((count: number) => count + 1, 0);
  useLayoutEffect(() => {
    latest.current = values;
  });
  const change = (changed: FormValues) => {
    // Starting from no values, `{ buy: '0.4' }` and then `{ sell: '0.1' }` before a render give
    // both; spreading `values` here would lose the first.
    latest.current = { ...latest.current, ...changed };
    page.onChange(latest.current);
    rerender();
  };

  // Keyed by the first field of each card. React hands the ref null when a card goes, hence the
  // `?.` in `submit`.
  const cards = useRef<Record<string, FormLegacyHandle | null>>({});
  const submit = () => {
    // The keyboard's key asks no button.
    if (isBusy || isLocked) return;
    // `map` asks all cards before any result is looked at, so one press can show the mistakes of
    // each; `some` on the cards themselves would stop at the first mistake.
    const mistakes = Object.values(cards.current).map((card) => card?.verifyForm());
    if (!mistakes.some(Boolean)) onSubmit?.(latest.current);
  };
  const inChain = useFieldChain(submit);

  const cardOf = (own: Field[]) => {
    const options = own.map((field) => classicRow(field, values, kind));
    return {
      options: isAccount ? inChain(options) : options,
      value: values,
      disabled: isBusy,
      // A card is given all values, so its report can hold older ones for another card's fields.
      // From `{ buy: '', sell: '10' }` the card of `sell` passes on `{ sell: '10' }` alone.
      onChange: (all: FormValues) => change(Object.fromEntries(own.filter(({ key }) => key in all).map(({ key }) => [key, all[key]]))),
    };
  };
  const drawNotes = (field: Field & { type: 'notes' }) => (
    <Notes
      key={field.key}
      title={t(field.title)}
      placeholder={t(field.placeholder ?? 'base.pleaseEnter')}
      maxLength={field.maxLength}
      value={String(values[field.key] ?? '')}
      isLocked={isBusy || field.isLocked}
      onChange={(text) => change({ [field.key]: text })}
    />
  );
  const notes = fields.filter((field) => field.type === 'notes');
  const rows = fields.filter((field) => field.type !== 'notes');

  if (kind === 'long')
    return (
      <FormLegacy
        {...cardOf(rows)}
        hasPullRefresh={false}
        before={page.above}
        after={page.below}
        afterCard={notes.length > 0 && notes.map(drawNotes)}
        showBtn={!!onSubmit}
        btnText={t(submitText)}
        action={action}
        loading={isBusy}
        disabled={isBusy || isLocked}
        onConfirm={onSubmit}
      />
    );

  // Fields set apart get a card each below the sections, whatever their place in `fields`: of a, b
  // and c with b apart, b is drawn last.
  const together = sectionsOf(rows.filter(({ isApart }) => !isApart));
  const apart = rows.filter(({ isApart }) => isApart).map((field) => ({ title: undefined, fields: [field] }));
  const content = (
    <>
      {!isAccount && page.above}
      {[...together, ...apart].map(({ title, fields: own }) => (
        <FormLegacy
          key={own[0].key}
          ref={(card) => {
            cards.current[own[0].key] = card;
          }}
          {...cardOf(own)}
          pure
          title={title && t(title)}
          before={isAccount && page.above}
          error={error}
        />
      ))}
      {notes.map((field) => (
        <Card key={field.key} hasRows>
          {drawNotes(field)}
        </Card>
      ))}
      {!!page.below && <View style={styles.below}>{page.below}</View>}
    </>
  );
  const button = !!onSubmit && <Button title={t(submitText)} action={action} disabled={isLocked} loading={isBusy} onPress={submit} />;
  const footer = (
    <>
      {page.aboveButton}
      <Beside onCancel={page.onCancel}>{button}</Beside>
    </>
  );
  // `Page` leaves the bottom inset to `PageFrame`, while the footer for the keyboard body has to
  // bring it along: an inset of 34 makes a padding of 54.
  return isAccount ? (
    <KeyboardFormBody footer={<View style={[styles.footer, { paddingBottom: bottom + 20 }]}>{footer}</View>}>{content}</KeyboardFormBody>
  ) : (
    <Page hasFields footer={footer}>
      {content}
    </Page>
  );
}

/** A button, with a cancel button beside it when there is `onCancel`. */
function Beside({ onCancel, children }: { onCancel?: () => void; children: ReactNode }) {
  const { t } = useI18nFormat();
  if (!onCancel) return children;
  return (
    <View style={styles.pair}>
      <View style={styles.half}>
        <Button kind="secondary" title={t('base.cancelTxt')} onPress={onCancel} />
      </View>
      <View style={styles.half}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  below: { margin: 16 },
  footer: { padding: 16, gap: 20 },
  pair: { flexDirection: 'row', gap: 12 },
  half: { flex: 1 },
});
