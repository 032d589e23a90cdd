// What a page may load and run, and from where. The policy stands in every page as a meta element, so that it holds on
// a web site, inside a shell and from the disk alike. A feature that needs another source adds it here, to the one line
// that is about it, and says what for.
//
// Connections are told by the page itself, in src/shell/start/connections.ts: users may set addresses of their own,
// which no build can know.
import { createHash } from 'node:crypto'

/** Where a page from the disk has no origin, the scheme of its files stands for "self". On the web it gives nothing. */
const OWN = "'self' file:"

const directives = curtain => [
  // What no line here allows is forbidden: plug-ins, manifests, and whatever browsers think of next.
  "default-src 'none'",
  // The suite's own scripts, and the curtain in the head by its hash. 'wasm-unsafe-eval' is for what decodes the pictures
  // of PDF files and recognises text: it compiles their modules, and lets no text run as a script.
  `script-src ${OWN} 'wasm-unsafe-eval' '${curtain}'`,
  // blob: is the worker of the PDF engine, which a page from the disk can't read from a file. Text recognition may start
  // its own in the same way.
  `worker-src ${OWN} blob:`,
  // Documents dress their text with style attributes.
  `style-src ${OWN} 'unsafe-inline'`,
  `font-src ${OWN} data: blob:`,
  // Documents hold their pictures as data. Those of the web appear when the user has agreed to it (src/richtext).
  `img-src ${OWN} data: blob: https: http:`,
  // Sounds and films of slides.
  `media-src ${OWN} data: blob:`,
  // Hidden pages of the suite: uploads in the background, printing.
  `frame-src ${OWN} blob:`,
  // See the head of this file.
  'connect-src * data: blob: file:',
  "base-uri 'none'",
  "form-action 'none'",
]

/** For the head of a page, before anything that loads. */
export function policyMarkup(curtain) {
  const hash = `sha256-${createHash('sha256').update(curtain).digest('base64')}`
  return `<meta http-equiv="Content-Security-Policy" content="${directives(hash).join('; ')}">
<meta name="referrer" content="no-referrer">`
}
