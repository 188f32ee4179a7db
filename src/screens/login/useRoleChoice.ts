/*
 * Carries the choice between owner and company to the registration form as `isOwner`, after
 * applying the site in use once more.
 */
import type { Navigation } from '../../base/routes';
import { useAppSelector } from '../../core/store';
import { AppTheme } from '../../theme';
import { applySite } from './site';

export interface RoleChoiceProps {
  navigation: Navigation;
}

const editionsForCompanies = { classic: ['CRV', 'WXM', 'ZPL'], new: ['CRV'] };

/** What the first page of registration does: owner or company, on the site in use. */
export function useRoleChoice({ navigation }: RoleChoiceProps, look: 'classic' | 'new') {
  const site = useAppSelector(({ app }) => app.defaultSite);
  return {
    mayRegisterCompany: editionsForCompanies[look].includes(AppTheme.headerKey),
    choose(isOwner: boolean) {
      // The store holds '' while no site is set, and an entry may lack its address; neither may
      // reach `applySite`, which makes that address the base of the cloud calls.
      if (site !== '' && site.backend_addr && AppTheme.haveSite) applySite(site);
      // `replace` takes this page off the stack, so going back from the form skips it; `navigate`
      // keeps it there.
      if (look === 'new') navigation.replace('login/register', { isOwner });
      else navigation.navigate('login/register', { isOwner });
    },
  };
}
