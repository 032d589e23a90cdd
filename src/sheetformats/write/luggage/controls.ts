// Buttons, boxes to tick, lists and embedded documents, back in all the places that tell of them.
import type { PackageDraft } from '../../../office/package/package-draft'
import type { Corner, SheetControl, SheetObject } from '../../../workbook/luggage/luggage'
import type { SheetElements } from '../../sheet-elements'
import { withIds } from './attributes'
import { withCorners } from './objects'
import { type Restored, relateLinks } from './sheet'

const PROPERTIES = 'application/vnd.ms-excel.controlproperties+xml'
const ALTERNATIVES = 'http://schemas.openxmlformats.org/markup-compatibility/2006'
const X14 = 'http://schemas.microsoft.com/office/spreadsheetml/2009/9/main'

const controlsOf = (objects: readonly SheetObject[]): [SheetObject, SheetControl][] =>
  objects.flatMap(object => (object.control ? [[object, object.control] as [SheetObject, SheetControl]] : []))

/** The elements of the sheet `part`, which say what its controls do. */
export function controlElements(
  objects: readonly SheetObject[],
  file: PackageDraft,
  part: string,
  restored: Restored,
): SheetElements {
  const lists = { controls: '', oleObjects: '' }
  let isLater = false
  for (const [object, { links = [], does = {}, ...control }] of controlsOf(objects)) {
    const ids = relateLinks(file, part, links, restored)
    for (const [id, xml] of Object.entries(does)) {
      let number = 1
      while (file.has(`xl/ctrlProps/ctrlProp${number}.xml`)) number++
      const path = `xl/ctrlProps/ctrlProp${number}.xml`
      file.add(path, xml, PROPERTIES)
      ids.set(id, file.relate(part, 'ctrlProp', path))
      isLater = true
    }
    for (const list of ['controls', 'oleObjects'] as const)
      lists[list] += withCorners(withIds(control[list] ?? '', ids), object)
  }
  const { controls, oleObjects } = lists
  const list = `<controls>${controls}</controls>`
  return {
    ...(oleObjects && { oleObjects: `<oleObjects>${oleObjects}</oleObjects>` }),
    // Programs before 2010 would take the properties of form controls for damage.
    ...(controls && {
      controls: isLater
        ? `<mc:AlternateContent xmlns:mc="${ALTERNATIVES}"><mc:Choice xmlns:x14="${X14}" Requires="x14">${list}</mc:Choice></mc:AlternateContent>`
        : list,
    }),
  }
}

/** The shapes for the part `boxes`, which has those of the notes, too. */
export function controlShapes(
  objects: readonly SheetObject[],
  file: PackageDraft,
  boxes: string,
  restored: Restored,
): string {
  const controls = controlsOf(objects)
  if (controls.length === 0) return ''
  const kinds = new Set(controls.flatMap(([, { kinds: own }]) => own))
  const shapes = controls.map(([{ from, to }, { vml, pictures = [] }]) => {
    const ids = relateLinks(file, boxes, pictures, restored)
    return anchored(vml, from, to).replace(
      /(\so:relid=")([^"]*)/g,
      (_, start: string, id: string) => start + (ids.get(id) ?? id),
    )
  })
  // Programs give out the numbers of shapes in blocks.
  const numbers = [...shapes.join('').matchAll(/"_x0000_s(\d+)"/g)].map(([, number]) => Number(number) >> 10)
  const blocks = [...new Set(numbers)].join(',')
  const layout =
    blocks && `<o:shapelayout v:ext="edit"><o:idmap v:ext="edit" data="${blocks}"/></o:shapelayout>`
  return layout + [...kinds, ...shapes].join('')
}

/** An anchor names a column, a row and a part of each, for both corners. */
const anchored = (vml: string, from: Corner | undefined, to: Corner | undefined): string =>
  from && to
    ? vml.replace(/(<x:Anchor>)([^<]*)/, (_, start: string, anchor: string) => {
        const parts = anchor.split(',').map(part => part.trim())
        return start + Object.assign(parts, { 0: from.c, 2: from.r, 4: to.c, 6: to.r }).join(', ')
      })
    : vml
