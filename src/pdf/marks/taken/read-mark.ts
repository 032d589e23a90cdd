// An annotation of the file as a mark that can be changed, whoever made it.
import type { OpenFile } from '../../file/opening/open-file'
import type { Mark } from '../../screen/mark'
import { rectBetween } from '../drawing/shapes'
import { image } from '../kinds/image'
import type { MarkKind } from '../kinds/kind'
import { KINDS } from '../kinds/kinds'
import { type Annotation, colourOf } from './annotation'

/** Its author wants nobody to change it. */
const CLOSED = 64 | 128
/** They are moved as pictures of themselves. */
const SHAPES = new Set(['Square', 'Circle', 'Line', 'Polygon', 'PolyLine'])

/** The kind of mark that it is; undefined for what we have no name for. */
export const kindInFile = (annotation: Annotation): MarkKind | undefined =>
  Object.values(KINDS).find(({ found }) => found?.is(annotation))

function changeableKind(annotation: Annotation): MarkKind | undefined {
  const { subtype, annotationFlags, noRotate, inReplyTo } = annotation
  if (annotationFlags & CLOSED || inReplyTo) return undefined
  const kind = kindInFile(annotation) ?? (SHAPES.has(subtype) ? image : undefined)
  return noRotate && !kind?.hanging ? undefined : kind
}

export const isChangeable = (annotation: Annotation): boolean => changeableKind(annotation) !== undefined

/** Undefined for what can only be taken out. */
export async function markOf(file: OpenFile, n: number, annotation: Annotation): Promise<Mark | undefined> {
  const { id, rect, color, contentsObj } = annotation
  const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = rect
  return changeableKind(annotation)?.found?.read({
    own: { id: `file-${id}`, of: id, page: n, text: contentsObj?.str.trimEnd() ?? '' },
    color: colourOf(color),
    box: rectBetween([x1, y1], [x2, y2]),
    annotation,
    file,
  })
}
