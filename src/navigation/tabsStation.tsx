import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';
import { selectedStation } from '../base/records';

interface TabsStation {
  id: string;
  name: string;
  /** The station has another name than the one that the tabs were opened with. */
  setName(name: string): void;
}

const TabsStationContext = createContext<TabsStation>({ id: '', name: '', setName() {} });

/** The station of the installer's tabs around this page. */
export const useTabsStation = () => useContext(TabsStationContext);

type Opening = { id?: string; stationId?: string; name?: string };
type Props = { route: { params?: { params?: Opening } }; children: ReactNode };

const nameInFocus = (id: string) => (selectedStation.id === id ? selectedStation.name : '');

/** The tabs keep the station that they were opened for, until parameters name another one. Opened unnamed, they take the one in focus. */
export function TabsStationProvider({ route, children }: Props) {
  const [{ id, name }, setStation] = useState(() => ({ id: selectedStation.id, name: selectedStation.name }));
  const given = route.params?.params;
  const named = given?.id ?? given?.stationId;
  if (named && named !== id) setStation({ id: named, name: given?.name || nameInFocus(named) });

  const station = useMemo(
    () => ({ id, name, setName: (next: string) => setStation((now) => (now.id === id ? { id, name: next } : now)) }),
    [id, name],
  );
  return <TabsStationContext value={station}>{children}</TabsStationContext>;
}
