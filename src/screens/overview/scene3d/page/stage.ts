/// <reference lib="dom" />
import {
  AnimationMixer,
  Box3,
  Color,
  DirectionalLight,
  HemisphereLight,
  Mesh,
  type MeshStandardMaterial,
  NeutralToneMapping,
  type Object3D,
  PerspectiveCamera,
  PointLight,
  Raycaster,
  Scene,
  Vector2,
  WebGLRenderer,
} from 'three';
import type { GLTF } from 'three/examples/jsm/loaders/GLTFLoader.js';
import { ANIM, CAMERA_CONFIG, ENTITY_NAME_MAP, type Flow, PART_KEYS, PARTS, partOfFlow, type SceneState } from '../constants';
import { LabelLayer } from './labels';

const DISTANCE = 42;
/** What the view takes in at least, in the model's metres. */
const [SPAN_ACROSS, SPAN_UP] = [15.3, 14.7];
const TARGET_HEIGHT = 1.25;
const TAPPED = ['icon', 'inverter', 'battery', 'chargerBox', 'car', 'generator', 'otherSource'] as const;
/** A finger is wider than an inverter on the screen. */
const REACH = 0.2;

function lights() {
  const sun = new DirectionalLight('#fff4e6', 2.1);
  sun.position.set(-7, 13, 10);
  sun.castShadow = true;
  Object.assign(sun.shadow.camera, { left: -8.5, right: 8.5, top: 8.5, bottom: -8.5, near: 5, far: 32 });
  Object.assign(sun.shadow, { radius: 5, bias: -0.0008, normalBias: 0.04, intensity: 0.85 });
  sun.shadow.mapSize.set(1024, 1024);
  const rim = new DirectionalLight('#b9c7f2', 1.2);
  rim.position.set(10, 5, -3);
  const window = new PointLight('#ffbe73', 7, 5);
  window.position.set(-2.7, 1.1, 2.9);
  return [new HemisphereLight('#dbe2f3', '#4a4f5a', 1.75), sun, rim, window];
}

/** The station under its lights, with its flows and labels. It draws when it is told to. */
export class Stage {
  private readonly scene = new Scene();
  private readonly camera = new PerspectiveCamera(20, 1, 25, 60);
  private readonly nodes = new Map<string, Object3D>();
  private readonly mixer: AnimationMixer;
  private readonly labels: LabelLayer;
  private angle = CAMERA_CONFIG.home;
  private parts = '';
  isFlowing = false;

  constructor(
    private readonly renderer: WebGLRenderer,
    private readonly model: GLTF,
  ) {
    // The loader changes the names; those of the file are kept in `userData`.
    model.scene.traverse((node) => {
      if (node.userData.name) this.nodes.set(node.userData.name, node);
      if (node instanceof Mesh && node.material.isMeshStandardMaterial) Object.assign(node, { castShadow: true, receiveShadow: true });
    });
    this.scene.add(model.scene, ...lights());
    this.mixer = new AnimationMixer(model.scene);
    this.labels = new LabelLayer((name) => this.named(name), renderer.getPixelRatio());
    Object.assign(renderer, { autoClear: false, toneMapping: NeutralToneMapping });
    // The sun stands still: shadows are cast anew only when a part comes or goes.
    Object.assign(renderer.shadowMap, { enabled: true, autoUpdate: false });
  }

  private named(name: string) {
    const node = this.nodes.get(name);
    if (!node) throw new Error(`The model has no "${name}".`);
    return node;
  }

  show({ flows, labels, hasGenerator, hasOtherSource, isOffGrid }: SceneState) {
    const hasCharger = !!labels.charger;
    const optional = {
      battery: !!labels.battery,
      car: hasCharger,
      chargerClose: !hasCharger,
      generator: hasGenerator,
      otherSource: hasOtherSource,
      icon: isOffGrid,
    };
    for (const [key, isThere] of Object.entries(optional)) this.named(ENTITY_NAME_MAP[key as keyof typeof optional]).visible = isThere;
    if (this.parts !== JSON.stringify(optional)) this.renderer.shadowMap.needsUpdate = true;
    this.parts = JSON.stringify(optional);

    for (const key of PART_KEYS) {
      const pipe = this.named(PARTS[key].pipe) as Mesh<never, MeshStandardMaterial>;
      const isLit = flows.some((flow) => partOfFlow(flow) === key);
      pipe.visible = !!labels[key];
      pipe.material.color.set(isLit ? '#000000' : '#59606B');
      pipe.material.emissive.copy(new Color(PARTS[key].color).multiplyScalar(isLit ? 0.45 : 0));
    }
    const actions = Object.entries(ANIM).map(([flow, place]) => ({
      isOn: flows.includes(flow as Flow),
      action: this.mixer.clipAction(this.model.animations[place]),
    }));
    // Both directions of a pipe move the same arrows: the old one lets go of them first.
    for (const { isOn, action } of actions) if (!isOn) action.stop();
    for (const { isOn, action } of actions) if (isOn) action.play();
    this.isFlowing = flows.length > 0;
    this.labels.write(labels);
  }

  turn(by: number) {
    this.angle = Math.max(CAMERA_CONFIG.least, Math.min(CAMERA_CONFIG.most, this.angle - by * CAMERA_CONFIG.orbitSpeed));
  }

  /** `seconds`: how long the flows have run. */
  draw(seconds: number) {
    const { renderer, camera, labels } = this;
    const [width, height] = [innerWidth, innerHeight];
    if (!renderer.getSize(new Vector2()).equals(new Vector2(width, height))) renderer.setSize(width, height);
    camera.aspect = width / height;
    camera.fov = (360 / Math.PI) * Math.atan(Math.max(SPAN_UP, SPAN_ACROSS / camera.aspect) / 2 / DISTANCE);
    camera.position.setFromSphericalCoords(DISTANCE, Math.PI / 2 - CAMERA_CONFIG.elevation, this.angle).y += TARGET_HEIGHT;
    camera.lookAt(0, TARGET_HEIGHT, 0);
    camera.updateProjectionMatrix();
    camera.updateMatrixWorld();
    // Never at time 0, where a pipe is at rest.
    for (const clip of this.model.animations) this.mixer.clipAction(clip).time = Math.max(0.001, seconds % clip.duration);
    this.mixer.update(0);
    labels.arrange(camera, width, height);
    renderer.clear();
    renderer.render(this.scene, camera);
    renderer.render(labels.scene, labels.camera);
  }

  /** The name of the label or device at this point of the page. */
  pick(x: number, y: number) {
    const caster = new Raycaster();
    caster.setFromCamera(new Vector2((2 * x) / innerWidth - 1, 1 - (2 * y) / innerHeight), this.camera);
    const devices = TAPPED.map((key) => this.named(ENTITY_NAME_MAP[key])).filter(({ visible }) => visible);
    const device =
      devices.find((node) => caster.intersectObject(node).length > 0) ??
      devices.find((node) => caster.ray.intersectsBox(new Box3().setFromObject(node).expandByScalar(REACH)));
    return this.labels.pick(x, y) ?? (device?.userData.name as string | undefined);
  }
}

export function createRenderer() {
  const renderer = new WebGLRenderer({ antialias: true, alpha: true, powerPreference: 'low-power' });
  renderer.setPixelRatio(Math.min(devicePixelRatio, 3));
  return renderer;
}

/** There is no graphics chip at work: every frame costs the processor dearly. */
export function isDrawnInSoftware(renderer: WebGLRenderer) {
  const gl = renderer.getContext();
  const info = gl.getExtension('WEBGL_debug_renderer_info');
  return /swiftshader|llvmpipe|software/i.test(info ? gl.getParameter(info.UNMASKED_RENDERER_WEBGL) : '');
}
