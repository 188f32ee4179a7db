import { useCallback, useEffect, useState } from 'react';
import { useBusy } from '../../../core/hooks/useBusy';
import { mayControl } from '../../../core/session/rights';
import { store } from '../../../core/store';
import { directConnect } from '../../../device/link/connection';
import type { LinkFailure } from '../../../device/link/line';
import { takeTarget } from '../../../device/link/protocol';
import { tellError } from '../tellError';
import { useDeviceRead } from '../useDeviceRead';

export const commands = [
  { title: 'directConnection.deviceControl.start', question: 'directConnection.deviceControl.startConfirm', write: { power: 257 } },
  { title: 'directConnection.deviceControl.stop', question: 'directConnection.deviceControl.stopConfirm', write: { power: 256 } },
  { title: 'directConnection.deviceControl.restart', question: 'directConnection.deviceControl.restartConfirm', write: { restart: 1 } },
] as const;

export type Command = (typeof commands)[number];

/** What is told of a command that was not confirmed. A device that restarts may be gone before it has answered. */
function complaint({ write }: Command, failure: LinkFailure | undefined): string | undefined {
  if (directConnect.httpLogin && !mayControl(store.getState().app.appUserInfo)) return 'permission.disable';
  if (failure === undefined || failure === 'refused') return 'directConnection.deviceControl.refused';
  if ('restart' in write && failure === 'silent') return undefined;
  return 'directConnection.deviceControl.unanswered';
}

export function useDeviceControl() {
  const { readDevice } = useDeviceRead({ needsNoAnswer: true });
  const [isBusy, run] = useBusy();
  /** Unknown until the device has told. */
  const [resumes, setResumes] = useState<boolean>();

  const read = useCallback(async () => {
    const word = (await readDevice(['breakPoint']))?.breakPoint;
    if (typeof word === 'number') setResumes(word === 1);
  }, [readDevice]);
  useEffect(() => {
    read();
  }, [read]);

  const send = (command: Command) =>
    run(async () => {
      const { results, failure } = await takeTarget().write<'power' | 'restart'>(command.write as Record<'power' | 'restart', number>);
      const isTaken = Object.keys(command.write).every((field) => results[field] === 1);
      const key = !isTaken && complaint(command, failure);
      if (key) tellError(key);
    });

  return { resumes, setResumes, read, send, isBusy };
}
