// How slides follow each other ("tr" and the kind), and how things on them come, go and stand out ("fx" and the effect).
const slide = '<rect x="3" y="5" width="18" height="14" rx="2"/>'
/**
 * Narrower than the slide, 14 wide against 18, but with the same top, bottom and centre. That is
 * why the same upright line from y 5 to 19 divides both trSplit and fxSplit exactly, and why a
 * change to the height of either frame must be carried into those lines.
 */
const thing = '<rect x="5" y="5" width="14" height="14" rx="2"/>'
/**
 * Two arrows pointing away from x 12, each starting 2.5 from it, so the dividing line of trSplit
 * stays clear between them. The tips, at 6.2 and 17.8, fit inside the slide. fxSplit has shorter
 * strokes without heads, since its frame begins at x 5.
 */
const parting = '<path d="M9.5 12H6.3M8 10.2 6.2 12 8 13.8M14.5 12h3.2M16 10.2l1.8 1.8-1.8 1.8" class="a"/>'

/**
 * Keys are plain strings, so a misspelt or differently cased one passes the type check and yields
 * undefined when looked up. In the tr group class a marks the part that moves or arrives, whereas
 * the fx entries carry no accent class and are told apart by shape and class o alone. trCover and
 * trUncover leave out the hidden part of the rear slide instead of painting over it: in trCover
 * the rear outline stops at 8, 16 and 16, 8, right where the front one begins. If either rectangle
 * moves, those end points have to move too.
 */
export const slideMoveDrawings: Record<string, string> = {
  trNone: `${slide}<path d="m9.5 9.5 5 5M14.5 9.5l-5 5" class="o"/>`,
  trFade: `${slide}<path d="M7.5 8.5v7" class="a"/><path d="M12 8.5v7"/><path d="M16.5 8.5v7" class="o"/>`,
  trPush: `${slide}<path d="M12 15.7V8.5M9.2 11.2 12 8.4l2.8 2.8" class="a"/>`,
  trWipe: `${slide}<path d="M9 5v14" class="o"/><path d="M12 12h5.5M15.2 9.6l2.4 2.4-2.4 2.4" class="a"/>`,
  trSplit: `${slide}<path d="M12 5v14" class="o"/>${parting}`,
  trCover:
    '<path d="M8 16H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2h9a2 2 0 0 1 2 2v2" class="o"/><rect x="8" y="8" width="13" height="12" rx="2" class="a"/>',
  trUncover:
    '<path d="M16 8h3a2 2 0 0 1 2 2v8a2 2 0 0 1-2 2h-9a2 2 0 0 1-2-2v-2" class="a"/><rect x="3" y="4" width="13" height="12" rx="2" class="o"/>',
  trZoom: `${slide}<rect x="9" y="9.5" width="6" height="5" rx="1" class="a"/>`,
  trCut: `${slide}<path d="m13 7.5-3 4.8h4l-3 4.5" class="a"/>`,

  fxAppear: '<path d="M12 4v16M4 12h16M6.8 6.8l10.4 10.4M17.2 6.8 6.8 17.2"/>',
  fxFade: `${thing}<path d="M9 8.5v7"/><path d="M12 8.5v7M15 8.5v7" class="o"/>`,
  fxFly: '<rect x="6" y="3.5" width="12" height="9" rx="2"/><path d="M12 20.5v-5M9.5 17.8 12 15.4l2.5 2.4"/>',
  fxWipe: `${thing}<path d="M5 14h14" class="o"/><path d="M12 11.5V8M10.2 9.6 12 7.8l1.8 1.8"/>`,
  fxZoom: `${thing}<rect x="9.5" y="9.5" width="5" height="5" rx="1"/>`,
  fxSplit: `${thing}<path d="M12 5v14" class="o"/><path d="M9.7 12H7.4M14.3 12h2.3"/>`,
  fxSpin: '<path d="M19.5 12a7.5 7.5 0 1 1-2.2-5.3L19.5 9"/><path d="M19.5 4.2V9h-4.8"/>',
  fxGrow: '<path d="M14 4h6v6M10 20H4v-6M20 4l-6.3 6.3M4 20l6.3-6.3"/>',

  movePreview:
    '<rect x="3" y="4.5" width="18" height="15" rx="2" class="o"/><path d="M10 8.7v6.6a.5.5 0 0 0 .8.4l4.8-3.3a.5.5 0 0 0 0-.8l-4.8-3.3a.5.5 0 0 0-.8.4z" class="a"/>',
  toAllSlides:
    '<rect x="3" y="4" width="11" height="8.5" rx="1.5"/><path d="M17 7.5h1.5A1.5 1.5 0 0 1 20 9v6.5a1.5 1.5 0 0 1-1.5 1.5h-8A1.5 1.5 0 0 1 9 15.5" class="a"/><path d="M13 20h9" class="o"/>',
  moveList:
    '<path d="M10 6h11M10 12h11M10 18h11"/><path d="M4 4.8v2.4L6 6zM4 10.8v2.4l2-1.2zM4 16.8v2.4l2-1.2z" class="a"/>',
  moveDir:
    '<path d="M12 3v18M3 12h18" class="o"/><path d="M9.5 5.5 12 3l2.5 2.5M9.5 18.5 12 21l2.5-2.5M5.5 9.5 3 12l2.5 2.5M18.5 9.5 21 12l-2.5 2.5" class="a"/>',
  byParagraph:
    '<path d="M10 6h11M10 12h11" /><path d="M10 18h7" class="o"/><path d="M4.5 4v15M2.5 17l2 2.2 2-2.2" class="a"/>',
}
