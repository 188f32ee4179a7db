/*
 * Draws the same bent line in every flow direction and once disabled, for two skins. Lines does
 * all the work; each look only supplies a skin and a background colour.
 */
import { View } from 'react-native';
import { FlowLine } from '../../../ui/shared/flow/FlowLine';
import { classicFlowSkin, type FlowDirection, type FlowLineSkin, newFlowSkin } from '../../../ui/shared/flow/flowLineSkins';
import { type GallerySection, Sample } from '../section';

/**
 * Starts at 4,4, runs down to y 44, turns through a quarter circle of radius 12 to 16,56 and goes
 * right to x 236.
 */
const elbow = 'M4 4 V44 A12 12 0 0 0 16 56 H236';
const directions: FlowDirection[] = ['toCenter', 'toSide', 'stop'];

function Lines({ skin, background }: { skin: FlowLineSkin; background: string }) {
  // The box must enclose the path: 240 by 62 leaves 4 units on the right and 6 below. Change both
  // together.
  const line = { width: 240, height: 62, path: elbow, skin };
  return (
    <>
      {directions.map((direction) => (
        <Sample key={direction} name={direction}>
          <View style={{ padding: 16, borderRadius: 8, backgroundColor: background }}>
            <FlowLine {...line} direction={direction} />
          </View>
        </Sample>
      ))}
      <Sample name="disabled">
        <View style={{ padding: 16, borderRadius: 8, backgroundColor: background }}>
          <FlowLine {...line} direction="toCenter" disabled />
        </View>
      </Sample>
    </>
  );
}

const Classic = () => <Lines skin={classicFlowSkin('#F67E0C', '#CCC')} background="#ffffff" />;
const NewLook = () => <Lines skin={newFlowSkin('#61E9FF')} background="#232429" />;

export default { title: 'Flow lines', Classic, NewLook } satisfies GallerySection;
