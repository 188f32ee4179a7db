/*
 * Lists nominations page by page, searched by `sn`, and adds new ones through a dialog. Typing
 * changes `typed` at once and `sn` after a pause; `sn` is the query, so a change of it is what
 * brings a new list. The page owns the dialog's form and its visibility, so that the input
 * survives while the scanner is open. The same scanner fills either the search or the form, by way
 * of a callback.
 */
import { useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { navigate } from '../../../base/navigationRef';
import { type DexNominationRecord, getDexNominationList } from '../../../core/cloud/organisationApi';
import { usePagedList } from '../../../core/hooks/usePagedList';
import { useI18nFormat } from '../../../i18n';
import { useHeaderButton } from '../../../navigation/useHeaderButton';
import { AppTheme } from '../../../theme';
import { IconButton } from '../../../ui/classic/IconButton';
import { Search } from '../../../ui/classic/Search';
import { Empty } from '../../../ui/look/Empty';
import { PagedList } from '../../../ui/look/PagedList';
import { useToast } from '../../../ui/look/useToast';
import { DexNominationCard } from './DexNominationCard';
import { NominationDialog } from './NominationDialog';

const TYPING_MS = 500;
/** The scanner has closed by then. */
const REOPEN_MS = 100;
const emptyForm = { sn: '', nmi: '' };

const scan = (callback: (code: string) => void) => navigate('/station/device/barCodeScanner', { fieldName: 'SN', callback });

/**
 * A missing reply is passed on as it is, in place of a page with no items.
 */
async function loadPage({ sn }: { sn: string }, pageNo: number, pageSize: number) {
  const reply = await getDexNominationList({ pageNo, pageSize, sn });
  return reply && { items: reply.content, pageCount: reply.totalPageCount };
}

export default function DexNominationScreen() {
  const { t } = useI18nFormat();
  const toast = useToast();
  const [typed, setTyped] = useState('');
  const [sn, setSn] = useState('');
  useEffect(() => {
    // Each new letter cancels the timer before it, so a code typed without a pause of 500 ms makes
    // one query, not one per letter.
    const timer = setTimeout(() => setSn(typed), TYPING_MS);
    return () => clearTimeout(timer);
  }, [typed]);
  const list = usePagedList({ sn }, { load: loadPage, keyOf: ({ id }) => id, onFocus: true });
  const searchNow = () => {
    Keyboard.dismiss();
    // Setting the same text again would change no state and so bring no new list; hence the
    // explicit refresh. Different text skips the wait, and a timer still running later sets the
    // same value, which changes nothing.
    if (typed === sn) list.refresh();
    else setSn(typed);
  };

  // Rows are recycled, so the page knows which are open.
  const [openIds, setOpenIds] = useState<DexNominationRecord['id'][]>([]);
  const toggle = ({ id }: DexNominationRecord) => setOpenIds(openIds.includes(id) ? openIds.filter((one) => one !== id) : [...openIds, id]);

  const [form, setForm] = useState(emptyForm);
  const [isAdding, setAdding] = useState(false);
  useHeaderButton({
    icon: 'icon_app_add_24',
    label: t('dex.newProposal'),
    // A new proposal starts blank; the way back from the scanner does not pass here, so it keeps
    // the input.
    onPress() {
      setForm(emptyForm);
      setAdding(true);
    },
  });
  // The dialog closes before the scanner opens and returns `REOPEN_MS` after a code has come.
  // `form` is the one from the moment of the press, so the `nmi` already typed stays and just `sn`
  // is replaced.
  const scanIntoForm = () => {
    setAdding(false);
    scan((code) => {
      setForm({ ...form, sn: code });
      setTimeout(() => setAdding(true), REOPEN_MS);
    });
  };
  const added = () => {
    setAdding(false);
    toast(t('base.createSuccess'));
    list.ask();
  };

  const search = (
    <Search
      value={typed}
      onChange={setTyped}
      onSubmitEditing={searchNow}
      returnKeyType="search"
      placeholder={t('enter.sn')}
      backgroundColor={AppTheme.whiteColor}
      height={48}
      rightIcon={<IconButton icon="icon_app_scan_24" label="base.scan" onPress={() => scan(setTyped)} />}
    />
  );
  return (
    <>
      <PagedList
        list={list}
        header={search}
        empty={<Empty text={t('base.toBottom')} />}
        renderItem={(record) => <DexNominationCard record={record} isOpen={openIds.includes(record.id)} onToggle={() => toggle(record)} />}
      />
      <NominationDialog
        visible={isAdding}
        form={form}
        onChange={setForm}
        onScan={scanIntoForm}
        onClose={() => setAdding(false)}
        onAdded={added}
      />
    </>
  );
}
