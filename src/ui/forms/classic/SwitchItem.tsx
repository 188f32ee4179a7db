import { useEffect, useRef } from 'react';
import { Switch } from '../../classic/Switch';
import { type ItemProps, ItemRow } from './ItemRow';

export type SwitchItemProps = ItemProps & { value?: boolean | null; onChange?: (isOn: boolean) => void };

/** An on/off row. It tells its value once when it is first shown, so that the form holds one. */
export function SwitchItem({ value = false, onChange, ...row }: SwitchItemProps) {
  const tellFirst = useRef(() => onChange?.(!!value));
  useEffect(() => {
    tellFirst.current();
  }, []);
  return (
    <ItemRow
      {...row}
      kind="switch"
      end={
        <Switch
          value={!!value}
          disabled={row.disabled || row.readOnly}
          onSwitchChange={() => onChange?.(!value)}
          accessibilityLabel={row.title}
        />
      }
    />
  );
}
