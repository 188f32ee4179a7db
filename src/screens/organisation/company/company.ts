/*
 * Converts an organisation between the server's record and the values of the company forms.
 * `editValues` fills a form, `createBody` and `editBody` make the request from it, and both share
 * `companyBody` for the common fields. Platform and region are held as a text to show with a value
 * to send.
 */
import dayjs from 'dayjs';
import { odmList } from '../../../base/brandFeatures';
import { getUTCOffsetFull } from '../../../base/utcOffset';
import type { OrgDetailRecord, OrgId } from '../../../core/cloud/organisationApi';

export type Picked<Value = string> = { text?: string | null; value?: Value | null };

/** What both company forms hold. */
export type CompanyValues = {
  name?: string | null;
  contact?: string | null;
  email?: string | null;
  address?: string | null;
  orgCode?: string | null;
  platformCode?: Picked;
  region?: Picked;
  /** The parent organisation. */
  orgId?: Picked<OrgId>;
};

export const brandOf = (code: string | null | undefined) => odmList.find(({ value }) => value === code);

/** "08:09:10 05.03.2024 UTC+01:00", on the phone's clock. */
export function createTimeText(createDate: OrgDetailRecord['createDate'], datePattern: string) {
  // Eleven digits or more are taken as milliseconds, since dayjs would read a string of digits as
  // a written date: '1709622550000' becomes a number and gives 5 March 2024, 07:09:10 UTC. Empty
  // input becomes null, which is invalid and ends as '--'; undefined would mean the present
  // moment.
  const time = dayjs(/^\d{11,}$/.test(String(createDate)) ? Number(createDate) : createDate || null);
  return time.isValid() ? `${time.format(`HH:mm:ss ${datePattern || 'YYYY.MM.DD'}`)} ${getUTCOffsetFull(time.toDate())}` : '--';
}

export function editValues(record: OrgDetailRecord, unconfigured: string): CompanyValues {
  const { name, contact, email, address, orgCode, platformCode } = record;
  return {
    ...{ name, contact, email, address, orgCode },
    // A code that this app does not know goes back as it is.
    platformCode: { text: brandOf(platformCode)?.label ?? unconfigured, value: platformCode || null },
    region: { text: record.country, value: record.countryCode ?? null },
    orgId: { text: record.parentOrgName, value: record.parentOrgId },
  };
}

/**
 * The picks are flattened to bare codes; a platform without a value goes out as null, not as a
 * missing field.
 */
const companyBody = ({ name, contact, email, address, orgCode, platformCode, region }: CompanyValues) => ({
  ...{ name, contact, email, address, orgCode },
  platformCode: platformCode?.value ?? null,
  countryId: region?.value,
});

export const createBody = (values: CompanyValues, parentOrgCode: string) => ({
  ...companyBody(values),
  parentOrgCode,
  region: values.region,
});

/** The record as it was read, with the edits on top. */
export const editBody = (values: CompanyValues, record: OrgDetailRecord) => ({
  ...record,
  ...companyBody(values),
  parentOrgId: values.orgId?.value ?? '',
});
