/*
 * Binds the path of the terms of use to LegalDocument, passing props on.
 */
import { h5Url } from '../../base/config';
import { LegalDocument, type LegalDocumentProps } from './LegalDocument';

const TermsPage = (props: LegalDocumentProps) => <LegalDocument path={h5Url.termsOfUse} {...props} />;
export default TermsPage;
