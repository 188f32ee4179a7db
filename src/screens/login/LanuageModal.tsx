/*
 * Offers the languages as a radio group in a bottom sheet and applies the one chosen.
 */
import type { LanguageOption } from '../../base/types';
import { chooseLanguage, reloadMessages } from '../../core/session/chooseLanguage';
import { CustomRadioGroup } from '../../ui/forms/newui/CustomRadioGroup';
import { BottomModal } from '../../ui/newui/BottomModal';

interface Props {
  visible: boolean;
  languageList: LanguageOption[];
  locale: string;
  onClose: () => void;
}

/** Changes the app's language without leaving the sign-in page. */
export function LanuageModal({ visible, languageList, locale, onClose }: Props) {
  const choose = async (language: LanguageOption) => {
    // The current language again changes nothing, and the sheet stays open.
    if (language.value === locale) return;
    // Closing and reloading wait for this. If it fails, the sheet stays open and no messages are
    // reloaded.
    await chooseLanguage(language);
    onClose();
    reloadMessages();
  };
  return (
    <BottomModal visible={visible} header="base.language" closable onCancel={onClose} enableScroll>
      <CustomRadioGroup options={languageList} value={locale} refreshable={false} onValueChange={(_value, language) => choose(language)} />
    </BottomModal>
  );
}
