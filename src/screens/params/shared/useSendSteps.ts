import { useState } from 'react';
import { refusalOf } from '../../../device/settings/portRelations';
import { customSwitchValue } from '../../../device/settings/sharedRegisters';
import { confirmationsOf } from '../../../device/settings/transfer';
import type { Changes, DeviceValues, SettingContext, SettingListItem } from '../../../device/settings/types';

/** A step that asks for the grid-parameter password in place of a yes. */
export const PASSWORD_STEP = 'password';

export interface Sending {
  /** The device that the list was built for. */
  sn: string;
  settingList: readonly SettingListItem[];
  customSwitchValue?: number;
  /** The changes for which it was built, and what the device held before them. */
  changes?: Changes;
  before?: DeviceValues;
}

type State = { refusal?: string; questions?: readonly string[]; sending?: Sending };

/** From the press on the send button to the sheet: a notice that stops it, or the questions in turn. The list is fixed at the press. */
export function useSendSteps() {
  const [{ refusal = '', questions = [], sending }, setState] = useState<State>({});
  return {
    /** `questions` come first: about what the user could not know when making the changes. */
    start(
      context: SettingContext,
      settingList: readonly SettingListItem[],
      { sn = context.sn, needsPassword = false, questions = [] as readonly string[] } = {},
    ) {
      const reason = refusalOf(context);
      if (reason) return setState({ refusal: reason });
      setState({
        questions: [...questions, ...confirmationsOf(context), ...(needsPassword ? [PASSWORD_STEP] : [])],
        sending: { sn, settingList, customSwitchValue: customSwitchValue(context), changes: context.changes, before: context.values },
      });
    },
    /** The device that is going to be written to. */
    sn: sending?.sn,
    /** Key of the notice. */
    refusal,
    /** Key of the open question, or `PASSWORD_STEP`. */
    question: questions[0] as string | undefined,
    agree: () => setState((now) => (now.questions?.[0] === questions[0] ? { ...now, questions: questions.slice(1) } : now)),
    /** Closes the notice, the question or the sheet. */
    end: () => setState({}),
    /** For the sheet, once all questions are answered. */
    sending: questions.length === 0 ? sending : undefined,
  };
}

export type SendSteps = ReturnType<typeof useSendSteps>;
