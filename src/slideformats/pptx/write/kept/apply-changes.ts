// What the user did to a part of the source, told by two forms that the suite writes itself: one of what was read from the
// file, one of what the deck holds now. Only where these differ does the file's own XML change.
import { attr, kids } from '../../../../office/xml'

const FILL = 'noFill solidFill gradFill blipFill pattFill grpFill'
const EFFECTS = ['effectLst effectDag', 'scene3d', 'sp3d', 'extLst']
const NAMES = 'nvSpPr nvCxnSpPr nvPicPr nvGraphicFramePr'
const LOCKS = 'spLocks cxnSpLocks picLocks graphicFrameLocks'
const LETTERS = [
  'ln',
  FILL,
  'effectLst effectDag',
  'highlight',
  'uLnTx uLn',
  'uFillTx uFill',
  'latin',
  'ea',
  'cs',
  'sym',
  'hlinkClick',
  'hlinkMouseOver',
  'rtl',
  'extLst',
]
const NAMED = [`${LOCKS}+`, 'stCxn', 'endCxn', 'extLst']
const SHAPE = [`${NAMES}+`, 'blipFill+', 'xfrm+', 'spPr+', 'style', 'txBody', 'graphic', 'extLst']
const FRAME = ['off+', 'ext+', 'chOff+', 'chExt+']

/** The children of elements in the order of the schema; names in one entry exclude each other. A plus: changed in themselves. */
const CHILDREN: Readonly<Record<string, readonly string[]>> = {
  sp: SHAPE,
  cxnSp: SHAPE,
  pic: SHAPE,
  graphicFrame: SHAPE,
  ...Object.fromEntries(
    NAMES.split(' ').map(name => [
      name,
      ['cNvPr+', 'cNvSpPr cNvCxnSpPr cNvPicPr cNvGraphicFramePr+', 'nvPr'],
    ]),
  ),
  cNvSpPr: NAMED,
  cNvCxnSpPr: NAMED,
  cNvPicPr: NAMED,
  cNvGraphicFramePr: NAMED,
  cNvPr: ['hlinkClick', 'hlinkHover', 'extLst'],
  spPr: ['xfrm+', 'prstGeom custGeom', FILL, 'ln+', ...EFFECTS],
  xfrm: FRAME,
  ln: [FILL, 'prstDash custDash', 'round bevel miter', 'headEnd+', 'tailEnd+', 'extLst'],
  blipFill: ['blip+', 'srcRect', 'tile stretch'],
  blip: ['alphaModFix', 'grayscl', 'lum', 'extLst'],
  bodyPr: ['prstTxWarp', 'noAutofit normAutofit spAutoFit', 'scene3d', 'sp3d flatTx', 'extLst'],
  rPr: LETTERS,
  endParaRPr: LETTERS,
  pPr: [
    'lnSpc',
    'spcBef',
    'spcAft',
    'buClrTx buClr',
    'buSzTx buSzPct buSzPts',
    'buFontTx buFont',
    'buNone buAutoNum buChar buBlip',
    'tabLst',
    'defRPr',
    'extLst',
  ],
  tc: ['txBody', 'tcPr+', 'extLst'],
  tcPr: ['lnL', 'lnR', 'lnT', 'lnB', 'lnTlToBr', 'lnBlToTr', 'cell3D', FILL, 'headers', 'extLst'],
}

/** Layouts may switch these on, so taking them away has to be said. */
const OFF: Readonly<Record<string, string>> = {
  b: '0',
  i: '0',
  u: 'none',
  strike: 'noStrike',
  baseline: '0',
  noMove: '0',
  noResize: '0',
  noRot: '0',
}

/** The same for children. */
const OFF_CHILDREN: Readonly<Record<string, readonly [name: string, value?: string]>> = {
  buClr: ['a:buClrTx'],
  buSzPct: ['a:buSzTx'],
  prstDash: ['a:prstDash', 'solid'],
}

/** They may say one thing alone: what the file leaves to a style stays there. */
const PARTIAL = ['ln+', 'tcPr+', `${LOCKS}+`]

const placeOf = (parent: Element, child: Element): number =>
  (CHILDREN[parent.localName] ?? []).findIndex(entry =>
    entry.replace('+', '').split(' ').includes(child.localName),
  )

/** Text and tables are left to those who know how they are read. */
const LEFT = ['txBody', 'graphic']

/** Changes `file` by the difference between `before` and `now`. */
export function applyChanges(file: Element, before: Element, now: Element): void {
  if (before.isEqualNode(now)) return
  if (file.localName === 'blip' && attr(before, 'r:embed') !== attr(now, 'r:embed')) {
    // Other forms of the old picture stand in it.
    file.replaceWith(now.cloneNode(true))
    return
  }
  for (const { name, value } of now.attributes)
    if (attr(before, name) !== value && !isOwnName(file, before, name)) file.setAttribute(name, value)
  for (const { name } of before.attributes)
    if (!now.hasAttribute(name)) {
      const off = OFF[name]
      if (off === undefined) file.removeAttribute(name)
      else file.setAttribute(name, off)
    }

  for (const [place, entry] of (CHILDREN[now.localName] ?? []).entries()) {
    const [found, old, wanted] = [file, before, now].map(parent =>
      kids(parent).find(child => placeOf(now, child) === place),
    )
    if (LEFT.includes(entry) || !(old || wanted) || (old && wanted && old.isEqualNode(wanted))) continue
    const own = found ?? (wanted && PARTIAL.includes(entry) ? addEmpty(file, wanted, place, now) : undefined)
    if (own && entry.endsWith('+')) {
      const empty = () => own.ownerDocument.createElementNS(own.namespaceURI, own.nodeName)
      applyChanges(own, old ?? empty(), wanted ?? empty())
    } else if (own && wanted) own.replaceWith(wanted.cloneNode(true))
    else {
      own?.remove()
      const [off, value] = OFF_CHILDREN[old?.localName ?? ''] ?? []
      const said = (wanted?.cloneNode(true) ??
        (off && file.ownerDocument.createElementNS(now.namespaceURI, off))) as Element | undefined
      if (!wanted && value) said?.setAttribute('val', value)
      if (said) insertInOrder(file, said, place, now)
    }
  }
}

/** Adds what the file doesn't say; what it does say stays. */
export function addMissing(file: Element, whole: Element): void {
  for (const { name, value } of whole.attributes) if (!file.hasAttribute(name)) file.setAttribute(name, value)
  for (const child of kids(whole)) {
    const place = placeOf(whole, child)
    if (!kids(file).some(own => placeOf(whole, own) === place))
      insertInOrder(file, child.cloneNode(true) as Element, place, whole)
  }
}

/** The suite calls lines by what they are glued to; a name that somebody else gave stays. */
const isOwnName = (file: Element, before: Element, attribute: string): boolean =>
  file.localName === 'cNvPr' && attribute === 'name' && attr(file, attribute) !== attr(before, attribute)

/** Lines are written as shapes where they are glued to nothing; the locks have to fit what they are in the file. */
function addEmpty(parent: Element, like: Element, place: number, now: Element): Element {
  const kind = /^cNv(\w+)Pr$/.exec(parent.localName)?.[1]
  const name = kind ? `a:${kind.charAt(0).toLowerCase()}${kind.slice(1)}Locks` : like.nodeName
  const child = parent.ownerDocument.createElementNS(like.namespaceURI, name)
  insertInOrder(parent, child, place, now)
  return child
}

function insertInOrder(parent: Element, child: Element, place: number, like: Element): void {
  const next = kids(parent).find(each => placeOf(like, each) > place)
  parent.insertBefore(child, next ?? null)
}
