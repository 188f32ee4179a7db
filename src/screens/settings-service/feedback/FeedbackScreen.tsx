/*
 * Lays out the feedback form in one of two arrangements, chosen by the current look. `useFeedback`
 * holds the text, contact, pictures and sending state, and the screen passes that one object down
 * to the cards. Both arrangements share the same description, contact and picture parts, so they
 * differ in headings and grouping but not in behaviour. The send button sits in the page's footer,
 * outside the cards.
 */
import { TextInput, type TextInputProps, View } from 'react-native';
import type { ScreenProps } from '../../../base/routes';
import { useI18nFormat } from '../../../i18n';
import { Button } from '../../../ui/look/Button';
import { Card } from '../../../ui/look/Card';
import { lookStyles, useColors } from '../../../ui/look/colors';
import { useLook } from '../../../ui/look/look';
import { Page } from '../../../ui/look/Page';
import { Text } from '../../../ui/look/Text';
import { FeedbackPictures } from './FeedbackPictures';
import { type Feedback, MAX_LENGTH, MAX_PICTURES, useFeedback } from './useFeedback';

type Props = { feedback: Feedback };

/**
 * Text input shared by the description and the contact. The caller's style comes last and wins
 * over the common one, while `maxLength` and the hint colour follow the spread and can't be
 * overridden by a caller.
 */
function Field({ style, ...props }: TextInputProps) {
  const colors = useColors();
  const styles = useStyles();
  return <TextInput {...props} maxLength={MAX_LENGTH} placeholderTextColor={colors.hint} style={[styles.field, style]} />;
}

/**
 * Multi-line input with its counter and error. The counter uses the string's length, in which many
 * emoji count as two. `hasStar` marks the field as required here, for the arrangement whose
 * heading has no star.
 */
function Description({ feedback, hasStar }: Props & { hasStar?: boolean }) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  // One text for two uses: the placeholder of the empty field and the error under a text that is
  // too short.
  const hint = t('setting.feedbackDetail.questionsError');
  return (
    <>
      <View style={styles.line}>
        {hasStar && <Text color="danger">*</Text>}
        <Field
          multiline
          aria-label={t('setting.feedbackDetail.questions')}
          placeholder={hint}
          value={feedback.content}
          onChangeText={feedback.setContent}
          style={styles.box}
        />
      </View>
      <Text kind="hint" style={styles.counter}>{`${feedback.content.length}/${MAX_LENGTH}`}</Text>
      {feedback.isTooShort && (
        <Text kind="hint" color="danger" role="alert">
          {hint}
        </Text>
      )}
    </>
  );
}

/**
 * Capitals are off so that an e-mail address doesn't start with one. What is entered here has no
 * influence on `canSend`.
 */
function Contact({ feedback }: Props) {
  const { t } = useI18nFormat();
  return (
    <Field
      aria-label={t('setting.feedbackDetail.phoneOrEmail')}
      placeholder={t('setting.feedbackDetail.phoneOrEmailDesc')}
      autoCapitalize="none"
      value={feedback.contact}
      onChangeText={feedback.setContact}
    />
  );
}

/**
 * Arrangement with a card for each part and the headings inside the cards. The star is in the
 * first heading, so `Description` is drawn without its own.
 */
function ClassicCards({ feedback }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  return (
    <>
      <Card contentStyle={styles.spaced}>
        <Text kind="title">
          <Text color="danger">* </Text>
          {t('setting.feedbackDetail.questions')}
        </Text>
        <Description feedback={feedback} />
      </Card>
      <Card>
        <View style={styles.line}>
          <Text kind="title" style={styles.wide}>
            {t('setting.feedbackDetail.choosePicture')}
          </Text>
          <Text kind="hint">{`${feedback.pictures.length}/${MAX_PICTURES}`}</Text>
        </View>
        <FeedbackPictures feedback={feedback} />
      </Card>
      <Card title={t('setting.feedbackDetail.phoneOrEmail')}>
        <Contact feedback={feedback} />
      </Card>
    </>
  );
}

/**
 * Arrangement with headings above the cards and the pictures in the same card as the description.
 */
function NewCards({ feedback }: Props) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  // Reuses the bracketed part of a longer translation: "Pictures (up to 4)" would give "up to 4".
  // The match runs from the first opening to the last closing bracket. A translation without such
  // brackets gives undefined, and nothing is drawn.
  const remark = /\((.*)\)/.exec(t('setting.feedbackDetail.choosePicture'))?.[1];
  return (
    <>
      <Text kind="label" style={styles.heading}>
        {t('setting.feedbackDetail.questions')}
      </Text>
      <Card contentStyle={styles.spaced}>
        <Description feedback={feedback} hasStar />
        <Text>
          {`${t('photograph.text')} (${feedback.pictures.length}/${MAX_PICTURES})  `}
          <Text kind="hint">{remark}</Text>
        </Text>
        <FeedbackPictures feedback={feedback} />
      </Card>
      <Text kind="label" style={styles.heading}>
        {t('setting.feedbackDetail.phoneOrEmail')}
      </Text>
      <Card>
        <Contact feedback={feedback} />
      </Card>
    </>
  );
}

export default function FeedbackScreen({ navigation }: ScreenProps<'/setting/feedback'>) {
  const { t } = useI18nFormat();
  const styles = useStyles();
  // Held above the cards, so the input survives when a change of look swaps one arrangement for
  // the other.
  const feedback = useFeedback(navigation);
  const Cards = useLook() === 'new' ? NewCards : ClassicCards;
  const send = (
    <Button title={t('setting.feedbackDetail.submit')} disabled={!feedback.canSend} loading={feedback.isSending} onPress={feedback.send} />
  );
  return (
    <Page hasFields footer={send} contentStyle={styles.page}>
      <Cards feedback={feedback} />
    </Page>
  );
}

/**
 * The description has a fixed height, and `textAlignVertical` keeps its text at the top, since
 * Android would otherwise centre it.
 */
const useStyles = lookStyles((colors) => ({
  page: { paddingBottom: 16 },
  heading: { marginHorizontal: 20, marginTop: 20, marginBottom: -6 },
  spaced: { gap: 8 },
  line: { flexDirection: 'row', gap: 6 },
  wide: { flex: 1 },
  field: { minHeight: 28, padding: 0, fontSize: 14, color: colors.text },
  box: { flex: 1, height: 130, textAlignVertical: 'top' },
  counter: { textAlign: 'right' },
}));
