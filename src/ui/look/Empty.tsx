import { Pressable, StyleSheet } from 'react-native';
import { NetworkLost } from '../../assets/images/EmptyPictures';
import { useI18nFormat } from '../../i18n';
import { Empty as ClassicEmpty } from '../classic/Empty';
import { Empty as NewEmpty } from '../newui/Empty';
import type { EmptyProps } from '../shared/progress/EmptyBlock';
import { useLook } from './look';
import { Text } from './Text';

const ownHeight = { height: 'auto' } as const;

/** A picture, a sentence ("no data" unless given) and perhaps a button, in the middle of the room that is left. */
export function Empty({ style, ...props }: Omit<EmptyProps, 'isCard'>) {
  return useLook() === 'new' ? <NewEmpty {...props} style={[ownHeight, style]} /> : <ClassicEmpty {...props} style={style} />;
}

/** In place of content that could not be fetched. The toast has given the reason. */
export function Failed({ onRetry }: { onRetry: () => void }) {
  const { t } = useI18nFormat();
  const look = useLook();
  return (
    <Empty text={t('base.loadFailed')} buttonText={t('base.retry')} onPress={onRetry}>
      <NetworkLost size={150} dark={look === 'new'} />
    </Empty>
  );
}

/** The same in one line, for a small part of a page whose other content is there. */
export function FailedLine({ onRetry }: { onRetry: () => void }) {
  const { t } = useI18nFormat();
  return (
    <Pressable accessibilityRole="button" onPress={() => onRetry()} style={styles.line}>
      <Text kind="label">{t('base.loadFailed')}</Text>
      <Text kind="label" color="accent">
        {t('base.retry')}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  line: { minHeight: 44, flexDirection: 'row', flexWrap: 'wrap', alignContent: 'center', justifyContent: 'center', columnGap: 8 },
});
