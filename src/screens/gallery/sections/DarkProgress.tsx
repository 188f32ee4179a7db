/*
 * Draws progress indicators with fixed props and no state, so the page looks the same on every
 * render. Several components appear twice, once with their defaults and once with explicit values,
 * which makes the two easy to compare.
 */
import { View } from 'react-native';
import { NetConfigStep } from '../../../ui/newui/NetConfigStep';
import { Progress } from '../../../ui/newui/Progress';
import { ProgressBar } from '../../../ui/newui/ProgressBar';
import { SegmentedProgressBar } from '../../../ui/newui/SegmentedProgressBar';
import { SegmentedProgressBarBattery } from '../../../ui/newui/SegmentedProgressBarBattery';
import { NewUIStepProgress, StepProgress } from '../../../ui/newui/StepProgress';
import { type GallerySection, Sample } from '../section';

/**
 * Spread after progress={0.5} and holding no progress key, so the 0.5 stands; a progress entry
 * added here would win over it. With three segments, 0.5 comes to 1.5 segments, which ends inside
 * the middle one. Both gradient ends have the same colour.
 */
const glyph = {
  totalSegments: 3,
  dividerWidth: 1,
  totalWidth: 12,
  height: 8,
  skewDeg: 0,
  midBorderRadius: 0,
  completedColorStart: '#0AB697',
  completedColorEnd: '#0AB697',
  backgroundColor: '#7F8489',
};

/**
 * The percentages in the headings are plain text. Where a bar gets no progress prop, the first
 * number in its heading stands for the component's default, so a changed default needs a changed
 * heading. The fourth NetConfigStep gets no status, unlike the three before it.
 */
const NewLook = () => (
  <>
    <Sample name="ProgressBar">
      <ProgressBar />
      <ProgressBar progress={1.5} />
    </Sample>
    <Sample name="SegmentedProgressBar: 65 and 70 %">
      <SegmentedProgressBar />
      <SegmentedProgressBar progress={0.7} />
    </Sample>
    <Sample name="SegmentedProgressBarBattery: 60 and 65 %, glyph at 50 %">
      <SegmentedProgressBarBattery />
      <SegmentedProgressBarBattery progress={0.65} />
      <SegmentedProgressBarBattery progress={0.5} {...glyph} />
    </Sample>
    <Sample name="StepProgress">
      <StepProgress steps={[1, 2, 3]} activeStep={1} />
      <NewUIStepProgress steps={[1, 2, 3]} activeStep={1} />
    </Sample>
    <Sample name="NetConfigStep">
      <View style={{ gap: 12 }}>
        <NetConfigStep text={1} status="success" successText="Connected to the data logger" />
        <NetConfigStep text={2} status="loading" loadingText="Sending the Wi-Fi name" />
        <NetConfigStep text={3} status="fail" failText="No answer. Try again" />
        <NetConfigStep text={4} successText="Connected to the cloud" />
      </View>
    </Sample>
    <Sample name="Progress">
      <Progress />
    </Sample>
  </>
);

export default { title: 'Progress', NewLook } satisfies GallerySection;
