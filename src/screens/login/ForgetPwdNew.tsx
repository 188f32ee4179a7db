/*
 * Wraps the page for resetting a password in the new theme.
 */
import { withNewTheme } from '../../navigation/pageTheme';
import ForgetPwd from './ForgetPwd';

export default withNewTheme(ForgetPwd);
