/*
 * Spreads the whole result of `useValueList` into the classic list page, so the hook's names must
 * match that page's props.
 */
import { OptionListPage } from '../../ui/forms/classic/OptionListPage';
import { useValueList, type ValueKey, type ValuePageProps } from './useValueList';

export const ValuePage = ({ field, route }: ValuePageProps & { field: ValueKey }) => <OptionListPage {...useValueList(field, route)} />;
