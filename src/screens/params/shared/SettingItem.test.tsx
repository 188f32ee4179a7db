/*
 * Counts row renders to show that an edit to one setting leaves the memoized rows of the others
 * alone. The real edit hook and item component run; only the row beneath them is replaced by a
 * recorder.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { groupsFor } from '../../../device/settings/groups';
import { LookProvider } from '../../../ui/look/look';
import { cloudPage } from './cloudPage';
import { SettingItem } from './SettingItem';
import { useEdits } from './useEdits';

/**
 * Jest lets a hoisted mock factory refer to outer variables whose names start with `mock`.
 */
const mockRendered: string[] = [];
jest.mock('../../../core/session/pageStyle', () => ({ useUITheme: () => ({ isNewUI: false }) }));
// Returning `end` keeps the input fields on screen, so the test can type into one.
jest.mock('./SettingRow', () => ({
  SettingRow: ({ setting, end }: { setting: { key: string }; end?: unknown }) => {
    mockRendered.push(setting.key);
    return end ?? null;
  },
}));

const device = { sn: 'A112407001230037', values: {} };
const page = cloudPage(groupsFor(['gridControll', 'protectionParameter'], { ...device, isOwner: false }), device);

function Rows() {
  const { view, change } = useEdits(device.sn, page);
  return view?.cards
    .flatMap(({ settings }) => settings)
    .map((setting) => (
      <SettingItem key={setting.key} setting={setting} context={view.context} message={view.messages[setting.key]} onChange={change} />
    ));
}

test('a typed digit renders its own row only', async () => {
  await render(
    <LookProvider look="classic">
      <Rows />
    </LookProvider>,
  );
  // `splice(0)` also empties the record, so the next count starts at zero.
  expect(mockRendered.splice(0).length).toBeGreaterThan(15);
  await fireEvent.changeText(screen.getAllByDisplayValue('')[2], '2');
  expect(mockRendered).toHaveLength(1);
});
