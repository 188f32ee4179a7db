/*
 * Answers the checks made when a system is put into service: meter, arc fault, current
 * transformers and the auto test. For the first three no run is stored: a request looks up the
 * device and derives the result from its state at that moment, so a changed status, fault or
 * wiring shows in the next answer. The auto test is told from the simulator's own list, and its
 * report is served as a PDF.
 */
import type { CommissioningTestApi as Api } from '../../src/core/cloud/commissioningApi';
import { autoTests, reportLines, reportLink } from '../autoTest';
import { type Call, type Feature, open, type ReplyOf, refuse } from '../cloud';
import { pdf } from '../pdf';

const STATES = { NORMAL: 2, STANDBY: 1, FAULT: 3, OFFLINE: -1 };

/** A device with the fault `late` never finishes a test. */
function tested({ simulator }: Call, sn: string) {
  // Searches all stations of the simulator, not just those of the user.
  const site = simulator.sites.find(({ devices }) => devices.some((device) => device.sn === sn)) ?? refuse('There is no such device.');
  // An offline station outranks whatever status the device itself has.
  const status = site.offlineSince ? 'OFFLINE' : (site.devices.find((device) => device.sn === sn)?.status ?? 'NORMAL');
  const isSlow = !!simulator.devices.get(sn)?.faults.some(({ kind }) => kind === 'late');
  const isWrong = !!site.isMiswired;
  // The phase on which each transformer sits, and whether it faces the wrong way.
  const phases = isWrong ? ['L1', 'L3', 'L2'] : ['L1', 'L2', 'L3'];
  // A miswired station has L2 and L3 swapped and its first transformer turned, which gives 1, 0,
  // 0.
  return { status, isSlow, isWrong, phases, turned: [Number(isWrong), 0, 0] };
}

export default {
  'GET /meterCheck/getInerterBMSMeterStatus': (call): ReplyOf<typeof Api.getInerterBMSMeterStatus> => ({
    deviceStatus: STATES[tested(call, call.query.sn).status],
    ...{ faultArmFlag2: 0, meterConnected: 1, checking: 0, meterStatus: 1 },
  }),
  'POST /meterCheck/startCheck': (call) => tested(call, call.body.sn).status === 'NORMAL',
  'GET /meterCheck/getCheckResult': (call): ReplyOf<typeof Api.getCheckResult> => {
    const { isSlow, isWrong, phases, turned } = tested(call, call.query.sn);
    if (isSlow) return { bit0: 1, bit1: 1, bit2: 0 };
    // The voltage side keeps its own order, the current side shows the phase that was found. In a
    // miswired station the second entry pairs L2 with L3.
    const meterCheckConfigVOS = phases.map((found, index) => ({
      ...{ inverterSide: `L${index + 1}`, meterVoltage: `L${index + 1}`, smartSide: found, meterCurrent: found },
      sensorAns: String(turned[index]),
      resultDescri: isWrong ? 'L2 and L3 are swapped.' : '',
    }));
    return { bit0: 1, bit1: 0, bit2: 1, bit3: Number(isWrong), meterCheckConfigVOS };
  },

  'GET /afci_check/send/:sn': (call) => tested(call, call.params.sn).status !== 'OFFLINE' || refuse('The device is offline.'),
  'GET /afci_check/get/:sn/v2': (call): ReplyOf<typeof Api.getAfciCheckRes> => {
    const { isSlow, isWrong } = tested(call, call.params.sn);
    return isSlow ? { result: 'Testing' } : { result: isWrong ? 'Abnormal' : 'Success', mppt1: 0, mppt2: Number(isWrong), mppt3: 0 };
  },

  'GET /ct_adaptive/check/:sn': (call): ReplyOf<typeof Api.getCtAdaptiveCheck> => {
    const { status, phases, turned } = tested(call, call.params.sn);
    if (status !== 'NORMAL') return { ctAdaptStatus: 1, failedReason: 1 };
    // Spreads the two lists over named fields: a miswired station answers L1, L3, L2 with the
    // directions 1, 0, 0.
    const [[l1Phase, l2Phase, l3Phase], [l1Direction, l2Direction, l3Direction]] = [phases, turned];
    return { ctAdaptStatus: 0, l1Phase, l2Phase, l3Phase, l1Direction, l2Direction, l3Direction };
  },

  'GET /autoTest/status': ({ simulator, query }) => ({ result: autoTests(simulator).has(query.deviceSn) ? '2' : '-1' }),
  'GET /oss/_getAutoTestUrl': ({ headers, query }) => reportLink(headers.host, query.sn),
  'GET /reports/:sn': open(({ params }) => pdf([`Auto test of ${params.sn}`, ...reportLines])),
} satisfies Feature;
