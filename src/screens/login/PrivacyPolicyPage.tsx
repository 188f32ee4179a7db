/*
 * Binds the privacy policy's path to LegalDocument and passes the page's props on.
 */
import { h5Url } from '../../base/config';
import { LegalDocument, type LegalDocumentProps } from './LegalDocument';

const PrivacyPolicyPage = (props: LegalDocumentProps) => <LegalDocument path={h5Url.privacyPolicy} {...props} />;
export default PrivacyPolicyPage;
