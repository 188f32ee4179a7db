import type { NoticePushConfig, WarnPushConfig } from '../../../core/cloud/messageApi';

/** In the order in which the cloud gets them. */
const CODES = { emailPush: '2', AppPush: '1', messageCenterPush: '3' };

export type Channel = keyof typeof CODES;
export type Channels = Record<Channel, boolean>;

export const codesOf = (text: unknown) =>
  String(text ?? '')
    .split(',')
    .filter(Boolean);

function channelsOf(pushTo: unknown): Channels {
  const has = (channel: Channel) => codesOf(pushTo).includes(CODES[channel]);
  return { emailPush: has('emailPush'), AppPush: has('AppPush'), messageCenterPush: has('messageCenterPush') };
}

/** A channel without a switch on the page keeps its stored state. */
export const withPushTo = <Form extends Channels>(form: Form) => ({
  ...form,
  pushTo: (Object.keys(CODES) as Channel[]).flatMap((channel) => (form[channel] ? CODES[channel] : [])).join(','),
});

export const warnForm = ({
  emailPushType: _email,
  systemMessagePushType: _system,
  ...config
}: WarnPushConfig): WarnPushConfig & Channels => ({
  ...config,
  ...channelsOf(config.pushTo),
});

export const noticeForm = ({ enableSystemMessage, pushTo }: NoticePushConfig) => ({
  enableSystemMessage: !!enableSystemMessage,
  ...channelsOf(pushTo),
});
