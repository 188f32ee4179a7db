/// <reference lib="dom" />
import {
  type Camera,
  CanvasTexture,
  CircleGeometry,
  LinearFilter,
  Mesh,
  MeshBasicMaterial,
  type Object3D,
  OrthographicCamera,
  Scene,
  SRGBColorSpace,
  Vector3,
} from 'three';
import { type LabelLine, PART_KEYS, PARTS, type PartKey, type SceneState, TEXTURE_CONFIG } from '../constants';
import { spread } from './spread';

/**
 * The page registers its loaded font under this name before it builds the stage, so write()
 * already measures with the real letters.
 */
export const FIGURE_FONT = 'Figures';
/** Points on the screen for one of a label's picture. */
const SCALE = 0.64;
/**
 * A label's picture in screen points, rounded here once so that placing and hit testing share the
 * same numbers.
 */
const [WIDTH, HEIGHT] = [Math.round(TEXTURE_CONFIG.width * SCALE), Math.round(TEXTURE_CONFIG.height * SCALE)];
/**
 * The row also decides which end of the picture holds the text and the coloured bar, and where the
 * leader line ends.
 */
const ABOVE: PartKey[] = ['grid', 'pv', 'load'];
const BELOW: PartKey[] = ['thirdParty', 'battery', 'charger'];
const RIGHT_ALIGNED: PartKey[] = ['thirdParty', 'battery'];
/**
 * The labels are drawn over the station without clearing its depth in between, so a depth test
 * would let the house hide them. Without tone mapping the colours stay as written.
 */
const flat = { transparent: true, depthTest: false, toneMapped: false };

/** One label with its leader line. Its picture has exactly the screen's pixels, so that it is sharp. */
class Label {
  /**
   * The spot in the model that the label belongs to; arrange() projects it anew for each frame.
   */
  readonly point: Vector3;
  readonly dot = new Mesh(new CircleGeometry(2.2, 16), new MeshBasicMaterial(flat));
  /** The part of the plane that the text takes. */
  width = 0;
  /**
   * Set by place() and read by pick(), so a tap is judged by the last arranged frame.
   */
  left = 0;
  private readonly canvas = document.createElement('canvas');
  private readonly texture = new CanvasTexture(this.canvas);
  /**
   * The lines last drawn, as JSON: equal lines cost neither a redraw nor an upload.
   */
  private written = '';

  constructor(
    readonly key: PartKey,
    readonly plane: Mesh,
    readonly line: Mesh,
    private readonly ratio: number,
  ) {
    // Must be read while the line still hangs in the model, because LabelLayer then moves it to
    // its own scene.
    this.point = line.getWorldPosition(new Vector3());
    Object.assign(this.canvas, { width: Math.round(WIDTH * ratio), height: Math.round(HEIGHT * ratio) });
    Object.assign(this.texture, { colorSpace: SRGBColorSpace, generateMipmaps: false, minFilter: LinearFilter });
    plane.material = new MeshBasicMaterial({ ...flat, map: this.texture });
    plane.scale.set(this.canvas.width / ratio / TEXTURE_CONFIG.width, this.canvas.height / ratio / TEXTURE_CONFIG.height, 1);
    line.material = new MeshBasicMaterial({ ...flat, opacity: 0.3 });
  }

  write(lines: LabelLine[] | undefined) {
    // Hiding keeps the picture, so a part that returns with the same lines needs no new drawing.
    // arrange() and pick() go by the plane's visibility.
    for (const piece of [this.plane, this.line, this.dot]) piece.visible = !!lines;
    const pen = this.canvas.getContext('2d');
    if (!lines || !pen || JSON.stringify(lines) === this.written) return;
    this.written = JSON.stringify(lines);
    const { width: most, height, bigFontSize, fontSize, bigLineHeight, lineHeight, textColor } = TEXTURE_CONFIG;
    const fontOf = (place: number) => (place === 0 ? `${bigFontSize}px ${FIGURE_FONT}, sans-serif` : `${fontSize}px sans-serif`);
    // The font is set before each measurement, as the first line is larger than the others.
    const widths = lines.map(({ text }, place) => Object.assign(pen, { font: fontOf(place) }).measureText(text).width);
    // Three labels share a row: a longer text is set narrower.
    const width = Math.min(most * 0.78, Math.max(70, ...widths));
    // From picture units to screen points: a text of 50 units is widened to 70 and takes 44.8
    // points.
    this.width = width * SCALE;

    const [isAbove, isRight] = [ABOVE.includes(this.key), RIGHT_ALIGNED.includes(this.key)];
    // Above the house the text is pushed down, so its last baseline is at height - 13 for any
    // number of lines.
    const top = isAbove ? height - 8 - bigLineHeight - (lines.length - 1) * lineHeight : 9;
    // Replaces the former transform instead of adding to it; from here on, coordinates are in the
    // units of TEXTURE_CONFIG.
    pen.setTransform(SCALE * this.ratio, 0, 0, SCALE * this.ratio, 0, 0);
    pen.clearRect(0, 0, most + 1, height + 1);
    pen.textAlign = isRight ? 'right' : 'left';
    for (const [place, { text, color }] of lines.entries()) {
      Object.assign(pen, { font: fontOf(place), fillStyle: color ?? textColor, globalAlpha: color || place === 0 ? 1 : 0.68 });
      pen.fillText(text, isRight ? width : 0, top + bigLineHeight - 5 + place * lineHeight, width);
    }
    Object.assign(pen, { fillStyle: PARTS[this.key].color, globalAlpha: 0.75 });
    pen.fillRect(0, isAbove ? height - 2 : 0, width, 2);
    this.texture.needsUpdate = true;
  }

  /** In the layer's points, whose origin is at the bottom left. */
  place(left: number, bottom: number, [x, y]: [number, number]) {
    // To whole device pixels, or the picture would blur: at ratio 2, 10.3 becomes 10.5.
    const snapped = (value: number) => Math.round(value * this.ratio) / this.ratio;
    this.left = left;
    this.plane.position.set(snapped(left) + this.canvas.width / this.ratio / 2, snapped(bottom) + this.canvas.height / this.ratio / 2, 0);
    // The leader ends at the text's nearest point, one point inside its edges: with left 100,
    // width 64 and x 200 it ends at 163.
    const [endX, endY] = [Math.max(left + 1, Math.min(left + this.width - 1, x)), ABOVE.includes(this.key) ? bottom : bottom + HEIGHT];
    this.line.position.set((x + endX) / 2, (y + endY) / 2, 0);
    this.line.rotation.z = Math.atan2(endY - y, endX - x);
    this.line.scale.set(Math.hypot(endX - x, endY - y), 1, 1);
    this.dot.position.set(x, y, 0);
  }
}

/** The labels, in a row above the house and one below it: they face the viewer and keep their size however it is turned. */
export class LabelLayer {
  readonly scene = new Scene();
  /**
   * One unit is one screen point; arrange() sets the right and top edges to the page's size.
   */
  readonly camera = new OrthographicCamera(0, 1, 1, 0, -1, 1);
  private readonly labels: Label[];

  constructor(named: (name: string) => Object3D, ratio: number) {
    this.labels = PART_KEYS.map((key) => new Label(key, named(PARTS[key].plane) as Mesh, named(PARTS[key].noteline) as Mesh, ratio));
    for (const { plane, line, dot } of this.labels) this.scene.add(plane, line, dot);
  }

  write(texts: SceneState['labels']) {
    for (const label of this.labels) label.write(texts[label.key]);
  }

  arrange(view: Camera, width: number, height: number) {
    Object.assign(this.camera, { right: width, top: height }).updateProjectionMatrix();
    for (const row of [ABOVE, BELOW]) {
      const shown = this.labels
        .filter(({ key, plane }) => plane.visible && row.includes(key))
        .map((label) => {
          // Projection gives -1 to 1, turned into points: 0.5 on a page 400 wide is 300. The clone
          // keeps the stored point unchanged.
          const { x, y } = label.point.clone().project(view);
          return { label, at: ((x + 1) / 2) * width, y: ((y + 1) / 2) * height, width: label.width };
        })
        .sort((one, other) => one.at - other.at);
      // Needs the labels sorted by their points, since it only pushes neighbours apart.
      const lefts = spread(shown, width);
      for (const [place, { label, at, y }] of shown.entries()) label.place(lefts[place], row === ABOVE ? height - HEIGHT : 0, [at, y]);
    }
  }

  /** The name of the plane whose text is at this point of the page. */
  pick(x: number, y: number) {
    // The page counts y from the top, the layer from the bottom: with top 800, a tap at 30 is
    // compared at 770.
    const isHit = ({ plane, left, width }: Label) =>
      plane.visible && x > left - 5 && x < left + width + 5 && Math.abs(this.camera.top - y - plane.position.y) < HEIGHT / 2;
    const label = this.labels.find(isHit);
    return label && PARTS[label.key].plane;
  }
}
