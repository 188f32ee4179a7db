import { AppTheme } from '../../theme';

/** Some editions offer no demo account. */
export const hasDemo = !['TMB', 'VDR'].includes(AppTheme.headerKey);
