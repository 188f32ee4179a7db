import { useState } from 'react';
import { useI18nFormat } from '../../i18n';
import { Confirm } from '../../ui/look/Confirm';
import { useLook } from '../../ui/look/look';

type Asking = { keys: readonly string[]; at: number; proceed?: () => void };

/** Asks questions in turn, and goes on once all have had a yes. Render `dialog` on the page. */
export function useQuestions() {
  const { t } = useI18nFormat();
  const isClassic = useLook() === 'classic';
  // The question stays while its dialog fades out.
  const [{ keys, at, proceed }, setAsking] = useState<Asking>({ keys: [], at: 0 });
  const close = () => setAsking({ keys, at });
  const agree = () => {
    if (at + 1 < keys.length) return setAsking({ keys, at: at + 1, proceed });
    close();
    proceed?.();
  };
  return {
    ask: (keys: readonly string[], proceed: () => void) => (keys.length > 0 ? setAsking({ keys, at: 0, proceed }) : proceed()),
    dialog: (
      <Confirm key={keys[at]} visible={!!proceed} title={isClassic ? t('base.tip') : undefined} onConfirm={agree} onCancel={close}>
        {t(keys[at] ?? '')}
      </Confirm>
    ),
  };
}
