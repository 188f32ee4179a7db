/*
 * Shows a status, its tag and its instruction straight from the route params, with no request of
 * its own. Both looks share the content: the new one sets it on the bare page with the tag below
 * the status, the classic one in a card with the tag beside it.
 */
import { StyleSheet, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import type { RealTimeItem } from '../../../core/cloud/deviceRecords';
import { Card } from '../../../ui/look/Card';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { useHeader } from '../header';
import { Tag } from '../shared/InfoCards';

declare module '../../../base/routes' {
  interface RouteParams {
    '/device/subStatus': Pick<RealTimeItem, 'value' | 'tag' | 'instruction'> | undefined;
  }
}

/** Explains the sub-status of a storage inverter. */
export default function DeviceSubStatus({ route }: ScreenProps<'/device/subStatus'>) {
  const { value, tag, instruction } = route.params ?? {};
  const isNew = useLook() === 'new';
  // The value may be a number: 0 becomes "0", and only null or undefined becomes an empty text.
  const status = String(value ?? '');
  // The new look passes no title, so the route's own stays; the classic one repeats the status
  // there.
  useHeader(isNew ? undefined : status);
  const content = (
    <>
      <View style={isNew ? styles.stacked : styles.line}>
        <Text kind="title" style={styles.status}>
          {status}
        </Text>
        <Tag>{tag}</Tag>
      </View>
      <Text kind="label" style={styles.instruction}>
        {instruction}
      </Text>
    </>
  );
  return <Page>{isNew ? <View style={styles.plain}>{content}</View> : <Card style={styles.card}>{content}</Card>}</Page>;
}

const styles = StyleSheet.create({
  card: { flexGrow: 1 },
  plain: { margin: 20 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  stacked: { alignItems: 'flex-start', gap: 8 },
  status: { flexShrink: 1 },
  instruction: { marginTop: 16, lineHeight: 22 },
});
