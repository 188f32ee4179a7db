/*
 * Plays a fixed text as if it arrived from the service: it cuts the text by position, hands each
 * piece to a callback and pauses before the next. When the text is used up, it reports the whole
 * answer once and resolves with the same data plus flags. An empty text gives no pieces and
 * completes at once.
 */
import { timeText } from './records';
import { waitAfter } from './typing';

const SAMPLE_CHART = {
  title: '近三天发电量',
  type: 'bar',
  xaxisData: ['周一', '周二', '周三'],
  datasets: [{ name: '发电量', unit: 'kWh', values: [28.4, 31.2, 25.9] }],
};

const SAMPLE = `## 电站概况

1. 光伏发电正常
2. 电池已充满

\`\`\`json
${JSON.stringify(SAMPLE_CHART)}
\`\`\`

- **周二** 发电最多
- *周三* 多云

> 建议在中午使用大功率电器。`;

export type AiStreamChunk = {
  _id: string;
  content: string;
  accumulatedContent: string;
  isDone: false;
  /** Local time. */
  created: string;
  totalLength: number;
  currentLength: number;
};

type Completion = { status: number; responseText: string; msgId: string; timestamp: number };

type Options = {
  mockResponse?: string;
  chunkSize?: number;
  mockDelay?: number;
  onChunk: (chunk: AiStreamChunk) => void;
  onComplete?: (completion: Completion) => void;
};

/** For trying out the display: plays an answer piece by piece, without the service. No screen calls it. */
export async function createMockStreamAIResponse({
  mockResponse: text = SAMPLE,
  chunkSize = 10,
  mockDelay = 100,
  onChunk,
  onComplete,
}: Options) {
  const now = Date.now();
  const common = { _id: `mock_${now}`, isDone: false, created: timeText(now), totalLength: text.length } as const;
  // chunkSize must be above zero, or the loop would never advance.
  for (let at = 0; at < text.length; at += chunkSize) {
    const accumulatedContent = text.slice(0, at + chunkSize);
    // With pieces of 10, the pass at 20 takes the first 30 characters, then drops 20 of them; the
    // last piece may be shorter.
    const content = accumulatedContent.slice(at);
    onChunk({ ...common, content, accumulatedContent, currentLength: accumulatedContent.length });
    await new Promise((done) => setTimeout(done, waitAfter(content, mockDelay)));
  }
  // Whole seconds, unlike the milliseconds in the id.
  const completion = { status: 200, responseText: text, msgId: common._id, timestamp: Math.floor(now / 1000) };
  onComplete?.(completion);
  return { ...completion, success: true, aborted: false, isMock: true };
}
