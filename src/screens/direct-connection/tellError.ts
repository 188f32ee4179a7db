import { i18nFormat } from '../../i18n';
import { showToast } from '../../ui/classic/Toast';

export const tellError = (key: string) => showToast({ title: i18nFormat(key), type: 'error', duration: 3000 });
