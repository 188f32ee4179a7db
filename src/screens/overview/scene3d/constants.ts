// What the model, the scene's page and the app agree on.

export const SCENE_HEIGHT = 360;
export const SCENE_RESET_INTERVAL = 900_000;
export const ROTATION_SENSITIVITY = 0.4;

/** Angles in radians. The turn stops where the wall with the devices would face away. */
export const CAMERA_CONFIG = { home: 0.42, least: -0.4, most: 0.8, elevation: 0.37, orbitSpeed: 0.012 };

export const ENTITY_NAME_MAP = {
  chargerOpen: 'door_low_open',
  chargerClose: 'door_low_close',
  chargerBox: 'box.001',
  car: 'Car',
  inverter: 'Inverter',
  battery: 'Battery',
  generator: 'Generator',
  otherSource: 'ThirdParty Source',
  icon: 'icon',
} as const;

/** Each part's label plane, the leader line to it, and its pipe. The model puts a leader line at the point that it marks. */
export const PARTS = {
  pv: { plane: 'PV Plane', noteline: 'PV Noteline', pipe: 'pipe.pv', color: '#2FD3F2' },
  grid: { plane: 'Grid Plane', noteline: 'Grid Noteline', pipe: 'pipe.grid', color: '#4FE0AC' },
  load: { plane: 'Load Plane', noteline: 'Load Noteline', pipe: 'pipe.load', color: '#BC8CFF' },
  thirdParty: { plane: 'ThirdParty Plane.001', noteline: 'ThirdParty Noteline.001', pipe: 'pipe.third', color: '#FF9436' },
  battery: { plane: 'Battery Plane', noteline: 'Battery Noteline', pipe: 'pipe.battery', color: '#7EF96C' },
  charger: { plane: 'Charger Plane', noteline: 'Charger Noteline', pipe: 'pipe.charger', color: '#8494FF' },
} as const;
export type PartKey = keyof typeof PARTS;
export const PART_KEYS = Object.keys(PARTS) as PartKey[];

/** The places of the model's animations. A plain name runs from the inverter to the part, "Reverse" the other way. */
export const ANIM = {
  charger: 0,
  load: 1,
  loadReverse: 2,
  thirdParty: 3,
  thirdPartyReverse: 4,
  pvReverse: 5,
  grid: 6,
  gridReverse: 7,
  battery: 8,
  batteryReverse: 9,
} as const;
export type Flow = keyof typeof ANIM;
export const partOfFlow = (flow: Flow) => flow.replace('Reverse', '') as PartKey;

export const TEXTURE_CONFIG = {
  width: 210,
  height: 90,
  bigFontSize: 26,
  fontSize: 18,
  bigLineHeight: 26,
  lineHeight: 22,
  textColor: '#fff',
  greenColor: '#0AB697',
  redColor: '#f31515ff',
};

export type LabelLine = { text: string; color?: string };

/** All that the page shows of a station. A part without a label is not there. */
export type SceneState = {
  flows: Flow[];
  labels: Partial<Record<PartKey, LabelLine[]>>;
  hasGenerator: boolean;
  hasOtherSource: boolean;
  isOffGrid: boolean;
};

export type ToScene =
  | { type: 'show'; state: SceneState }
  | { type: 'sight'; isInSight: boolean }
  /** A finger has moved sideways by so many points. */
  | { type: 'turn'; by: number }
  | { type: 'tap'; x: number; y: number };

export type FromScene = { type: 'ready' | 'drawn' | 'failed' } | { type: 'picked'; name: string };
