/*
 * Shows the parts of the dark look other than charts: cards, round buttons, popovers, a tooltip,
 * an input, selection marks and decorations. Styles, the help text and the icon are shared
 * constants at the top, and only the input holds state in this page. The tooltip gets hand-made
 * parameters, so it stands open without a chart or a touch.
 */
import { useState } from 'react';
import { Text, View } from 'react-native';
import { Card } from '../../../ui/newui/Card';
import { CardWithBorderTop } from '../../../ui/newui/CardWithBorderTop';
import { CircleButton } from '../../../ui/newui/CircleButton';
import { CustomTooltip } from '../../../ui/newui/CustomTooltip';
import { DashedLine } from '../../../ui/newui/DashedLine';
import { Empty } from '../../../ui/newui/Empty';
import { GradientText } from '../../../ui/newui/GradientText';
import { Input } from '../../../ui/newui/Input';
import { Popover } from '../../../ui/newui/Popover';
import { SvgBgImg } from '../../../ui/newui/SvgBgImg';
import { SvgQuestion } from '../../../ui/newui/SvgQuestion';
import {
  MultipleCheckedImage,
  MultiplePartiallySelectedImage,
  MultipleUncheckedImage,
  SingleCheckedImage,
  SingleChoiceImage,
  SingleUncheckedImage,
} from '../../../ui/newui/selectionMarks';
import { CustomIcon } from '../../../ui/shared/icons/icons';
import { type GallerySection, Sample } from '../section';

/**
 * The const assertion keeps the literal types. Without it flexDirection would widen to string,
 * which the style types of React Native do not accept. The row wraps, so samples that do not fit a
 * narrow window move to the next line.
 */
const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' } as const;
const white = { color: '#fff', fontSize: 14 };
/**
 * Sets the cards' outer margin to zero, as the sample already puts a gap between its children.
 */
const flat = { margin: 0 };
/**
 * Long enough to need several lines in a small bubble. The card's header and both popovers use it,
 * so the same text can be compared in each of them.
 */
const help = 'The part of the solar energy that the house used itself, straight from the roof or through the battery.';
/**
 * One element for all the round buttons. React elements are never changed after creation, so the
 * same one can stand in several places, and the buttons differ only in their own props.
 */
const icon = <CustomIcon name="icon_app_button_setting" size={24} color="#fff" />;

/**
 * The round buttons have empty handlers, as only their appearance matters here. The tooltip's
 * names follow the pattern of sampleCharts, with name, unit and two direction words between
 * commas; the negative battery value brings in the second direction. Only the first entry carries
 * a point with a work mode's text and colour, so an entry with them and one without stand
 * together.
 */
function NewLook() {
  // Starts with a valid name. Clearing the field makes the validation below return its message, so
  // the error state can be reached by hand.
  const [text, setText] = useState('Barn');
  return (
    <>
      <Sample name="Card">
        <Card style={flat} contentStyle={{ padding: 20 }}>
          <Text style={white}>Produced today: 27.5 kWh</Text>
        </Card>
        <Card style={flat} headerTitle="Self-use" headerTips={help} headerIcon={<SingleChoiceImage />} contentStyle={{ padding: 20 }}>
          <Text style={white}>With a header and a help text</Text>
        </Card>
        <Card style={flat} radius={12} noGradientBorder contentStyle={{ padding: 16 }}>
          <Text style={white}>With a plain border</Text>
        </Card>
        <CardWithBorderTop>
          <Text style={white}>CardWithBorderTop</Text>
        </CardWithBorderTop>
      </Sample>
      <Sample name="CircleButton: normal, danger, transparent, main colour, disabled">
        <View style={row}>
          <CircleButton onPress={() => {}} icon={icon} accessibilityLabel="Normal" />
          <CircleButton onPress={() => {}} icon={icon} accessibilityLabel="Danger" isDanger />
          <CircleButton onPress={() => {}} icon={icon} accessibilityLabel="Transparent" isTransparent />
          <CircleButton onPress={() => {}} icon={icon} accessibilityLabel="Main colour" isMainColor />
          <CircleButton onPress={() => {}} icon={icon} accessibilityLabel="Disabled" disabled />
        </View>
      </Sample>
      <Sample name="Popover">
        <View style={[row, { justifyContent: 'space-between' }]}>
          <Popover content={help} iconSize={20} color="#7F8489" />
          <Popover content={help} iconSize={20} color="#7F8489" isClassic />
        </View>
      </Sample>
      <Sample name="CustomTooltip">
        <View style={{ height: 150 }}>
          <CustomTooltip
            position={[30, 0]}
            noBottomOffset
            params={[
              {
                name: 'Solar,kW,,',
                value: 4.25,
                dataIndex: 0,
                color: '#FFCF8B',
                data: [{ name: '12:30', toUText: 'Peak', toUColor: '#E42E31' }],
              },
              { name: 'Battery,kW, discharge, charge', value: -2.5, dataIndex: 0, color: '#53F7D9' },
            ]}
          />
        </View>
      </Sample>
      <Sample name="Input">
        <Input value={text} onChange={setText} placeholder="Name" validate={(value) => (value ? '' : 'A name is needed')} />
      </Sample>
      <Sample name="Selection marks">
        <View style={row}>
          <MultipleUncheckedImage />
          <MultipleCheckedImage />
          <MultiplePartiallySelectedImage />
          <SingleUncheckedImage />
          <SingleCheckedImage />
          <SingleChoiceImage />
        </View>
      </Sample>
      <Sample name="GradientText, DashedLine, SvgQuestion, SvgBgImg">
        <View style={row}>
          <GradientText style={{ fontSize: 28, fontWeight: 'bold' }}>12.84 kWh</GradientText>
          <SvgQuestion />
        </View>
        <DashedLine />
        <SvgBgImg />
      </Sample>
      <Sample name="Empty">
        <View style={{ height: 340 }}>
          <Empty buttonText="Add a station" />
        </View>
      </Sample>
    </>
  );
}

/**
 * Shares its title with the classic cards in Cards.tsx. The gallery merges sections by title, so
 * this file adds the dark look to that entry and does not create a second one.
 */
export default { title: 'Cards', NewLook } satisfies GallerySection;
