/*
 * Shows the classic cards, the search field, the step indicator and the empty state with fixed
 * sample content. Only the search field has state.
 */
import { useState } from 'react';
import { Text } from 'react-native';
import { Card } from '../../../ui/classic/Card';
import { Empty } from '../../../ui/classic/Empty';
import { NumberFormatter } from '../../../ui/classic/NumberFormatter';
import { Search } from '../../../ui/classic/Search';
import { Step } from '../../../ui/classic/Step';
import { type GallerySection, Sample } from '../section';

function Classic() {
  // The field is controlled: what is typed goes through this state and comes back as its value.
  const [text, setText] = useState('');
  return (
    <>
      <Sample name="Card">
        <Card>
          <Text>
            Produced today: <NumberFormatter value={27.5} decimal={2} /> kWh
          </Text>
        </Card>
        <Card isGradient onPress={() => {}}>
          <Text style={{ padding: 16 }}>With the brand's gradient</Text>
        </Card>
      </Sample>
      <Sample name="Search">
        <Search value={text} onChange={setText} backgroundColor="#ffffff" />
      </Sample>
      <Sample name="Step">
        <Step stepNum={4} current={2} />
      </Sample>
      <Sample name="Empty">
        <Empty isCard buttonText="Add a device" style={{ margin: 0 }} />
      </Sample>
    </>
  );
}

/**
 * DarkCards.tsx uses the same title, and the gallery joins the two into one section. Changing the
 * title in only one of them would split it.
 */
export default { title: 'Cards', Classic } satisfies GallerySection;
