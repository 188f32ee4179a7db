// The page inside the map's frame. It knows one pin and taps, nothing of what they mean.
import { Map as GlMap, Marker } from 'maplibre-gl';
import { postToApp } from '../../platform/webframe/postToApp';
import { PIN, type Pin, type ToApp, type ToPage } from './messages';
import { vendorAddress } from './vendorAddress';

const ZOOM = 8;
const MOVE_MS = 800;

const post = postToApp<ToApp>;

// All that is needed of the library's style sheet, and the pin.
document.head.appendChild(document.createElement('style')).textContent = `
  #root { position: relative; -webkit-tap-highlight-color: transparent }
  .maplibregl-canvas { position: absolute; left: 0; top: 0; outline: none; touch-action: none }
  .maplibregl-marker { position: absolute; left: 0; top: 0; height: ${PIN.height}px; pointer-events: none }
  .bubble { position: absolute; top: 100%; left: 50%; transform: translate(-50%, 4px); width: max-content; max-width: 220px; padding: 6px 10px;
    border-radius: 6px; background: #fff; color: #111; font: bold 12px/16px sans-serif; text-align: center; overflow-wrap: anywhere;
    box-shadow: 0 2px 8px rgba(0, 0, 0, 0.2) }
  .bubble:empty { display: none }`;

const element = document.createElement('div');
element.innerHTML = `<svg width="${PIN.width}" height="${PIN.height}"><path d="${PIN.path}" fill="${PIN.color}" fill-rule="evenodd"/></svg>`;
const bubble = element.appendChild(document.createElement('div'));
bubble.className = 'bubble';
const marker = new Marker({ element, anchor: 'bottom' });

let map: GlMap | undefined;

function show({ point, text }: Pin) {
  bubble.textContent = text;
  marker.setLngLat(point);
}

/** Layers that write a place's name take it in this language, where the map's data has it. */
function translate(drawn: GlMap, language: string) {
  const code = language === 'zh' ? 'zh-Hans' : language;
  const name = ['coalesce', ['get', `name_${code}`], ['get', `name:${code}`], ['get', 'name']];
  for (const layer of drawn.getStyle().layers) {
    const isNamed = layer.type === 'symbol' && /["{]name/.test(JSON.stringify(layer.layout?.['text-field'] ?? ''));
    if (isNamed) drawn.setLayoutProperty(layer.id, 'text-field', name);
  }
}

function open({ style, token, language, pin }: Extract<ToPage, { type: 'open' }>) {
  const opened = new GlMap({
    container: 'root',
    style,
    center: pin.point,
    zoom: ZOOM,
    attributionControl: false,
    dragRotate: false,
    touchPitch: false,
    // The vendor's styles have properties of its own.
    validateStyle: false,
    transformRequest: (url) => ({ url: vendorAddress(url, token) }),
  });
  opened.touchZoomRotate.disableRotation();
  opened.keyboard.disableRotation();
  let hasStyle = false;
  opened.once('style.load', () => {
    hasStyle = true;
    translate(opened, language);
    post({ type: 'drawn' });
  });
  // A tile that is missing leaves a gap, and the rest of the map works.
  opened.on('error', () => hasStyle || post({ type: 'failed' }));
  opened.on('click', ({ lngLat }) => post({ type: 'tap', point: lngLat.wrap().toArray() }));
  show(pin);
  marker.addTo(opened);
  return opened;
}

function move(drawn: GlMap, pin: Pin) {
  const before = marker.getLngLat();
  show(pin);
  if (before.lng === pin.point[0] && before.lat === pin.point[1] && drawn.isMoving()) return;
  // Whoever has zoomed in to find a roof stays that close.
  drawn.easeTo({ center: pin.point, zoom: Math.max(ZOOM, drawn.getZoom()), duration: MOVE_MS });
}

function receive(event: Event) {
  const { data } = event as MessageEvent;
  if (typeof data !== 'string' || data[0] !== '{') return;
  const message = JSON.parse(data) as ToPage;
  try {
    if (message.type === 'open') map ??= open(message);
    else if (message.type === 'pin' && map) move(map, message.pin);
  } catch {
    // No WebGL.
    post({ type: 'failed' });
  }
}
// Android's web view raises messages on the document, all others on the window.
window.addEventListener('message', receive);
document.addEventListener('message', receive);
post({ type: 'ready' });
