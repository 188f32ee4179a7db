/*
 * Holds the state of a problem report and sends it. The form is built only on sending, when the
 * picture paths are turned into file parts. After success the user sees a message and leaves the
 * screen; a failure ends the sequence before that, so the input stays.
 */
import { useState } from 'react';
import { Config, versionText } from '../../../base/config';
import type { Navigation } from '../../../base/routes';
import { feedBack } from '../../../core/cloud/accountApi';
import { useBusy } from '../../../core/hooks/useBusy';
import { useAppSelector } from '../../../core/store';
import { i18nFormat } from '../../../i18n';
import { filePart } from '../../../platform/upload';
import { useToast } from '../../../ui/look/useToast';

const MIN_LENGTH = 10;
export const MAX_LENGTH = 500;
export const MAX_PICTURES = 4;

async function feedbackForm(content: string, contact: string, pictures: string[]) {
  const form = new FormData();
  form.append('comment', content);
  form.append('telEmail', contact);
  form.append('terminal', `${Config.APP_NAME}[${versionText}]-android`);
  // `Promise.all` keeps the order of the pictures, and one that can't be read stops the whole
  // report before it is sent. All parts share the field name `files`.
  for (const { value, name } of await Promise.all(pictures.map(filePart))) form.append('files', value, name);
  return form;
}

/** A problem report to the maker. All of it stays when it cannot be sent. */
export function useFeedback(navigation: Navigation) {
  const toast = useToast();
  const account = useAppSelector(({ app }) => app.appUserInfo.account);
  // Absent until the user has typed: only then is a short text an error.
  const [content, setContent] = useState<string>();
  // The account is only the initial value; the user may replace or clear it.
  const [contact, setContact] = useState(account ?? '');
  const [pictures, setPictures] = useState<string[]>([]);
  const [isSending, run] = useBusy();
  // A text of 9 characters is refused and one of 10 accepted.
  const canSend = content !== undefined && content.length >= MIN_LENGTH;

  const removePicture = (path: string) => setPictures((now) => now.filter((one) => one !== path));
  return {
    content: content ?? '',
    isTooShort: content !== undefined && !canSend,
    contact,
    pictures,
    canSend,
    isSending,
    setContent,
    setContact,
    // Duplicates go before the cut, so choosing a picture again takes no place. A fifth different
    // path is dropped.
    addPicture: (path: string) => setPictures((now) => [...new Set([...now, path])].slice(0, MAX_PICTURES)),
    removePicture,
    refusePicture(path: string) {
      removePicture(path);
      toast(i18nFormat('picture.unreadable'));
    },
    send: () =>
      run(async () => {
        if (!canSend) return;
        await feedBack(await feedbackForm(content, contact, pictures));
        toast(i18nFormat('setting.feedbackSuccess'), 'success');
        // The user may have left while the report was on its way; going back then would close
        // another screen.
        if (navigation.isFocused()) navigation.goBack();
      }),
  };
}

export type Feedback = ReturnType<typeof useFeedback>;
