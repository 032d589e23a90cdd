// The first slide of a file is shown before the others are even unpacked: of a package with hundreds of parts it needs some
// twenty. They are found as the slide refers to them.
import {
  mainPart,
  type OfficePackage,
  packageOf,
  plainName,
  type Relationship,
  relationshipsOf,
  relationshipsPart,
} from '../../../office/package/package'
import { openZip } from '../../../shell/zip/read'
import { CORE_PART, CUSTOM_PART } from '../marks'
import { slidePartsOf } from '../slide-parts'

/** Kinds of parts that nobody sees on a slide that lies still. */
const UNSEEN =
  /^(?:slide|notesSlide|(?:modernC|c)omments?|video|audio|media|package|oleObject|chartStyle|chartColorStyle)$/

/** Stands for what isn't unpacked: it is there, and says nothing. */
const LATER = new Uint8Array(1)

/**
 * The file as far as its first slide needs it; all other parts are there in name only. Undefined when there is none, or
 * when something that it needs is damaged.
 */
export async function firstSlidePackage(data: Uint8Array | ArrayBuffer): Promise<OfficePackage | undefined> {
  const archive = openZip(data)
  if (!archive) return undefined
  const parts = new Map(archive.names.map(name => [name, LATER]))
  const names = new Map(archive.names.map(name => [plainName(name), name]))
  const office = packageOf(parts)
  let isWhole = true

  const unpack = async (name: string | undefined) => {
    if (name === undefined || parts.get(name) !== LATER) return
    const content = await archive.part(name)
    if (content) parts.set(name, content)
    else isWhole = false
  }
  /** With what they say of others. */
  const need = (wanted: readonly string[]) =>
    Promise.all(
      wanted.flatMap(part => [part, relationshipsPart(part)]).map(part => unpack(names.get(plainName(part)))),
    )

  await need(['', CORE_PART, CUSTOM_PART])
  const main = mainPart(office) ?? 'ppt/presentation.xml'
  await need([main])
  const links = relationshipsOf(office, main)
  const [first] = slidePartsOf(office, office.xml(main), links)
  if (!first) return undefined
  const isSeen = ({ type, external }: Relationship, from: string) =>
    !external && !UNSEEN.test(type) && (type !== 'slideLayout' || from === first.part)
  const found = new Set([main])
  const shared = [...links.values()].filter(({ type }) => /^(?:theme|tableStyles)$/.test(type))
  let wanted = [first.part, ...shared.map(({ target }) => target)]
  while (wanted.length > 0) {
    await need(wanted)
    for (const part of wanted) found.add(part)
    const next = wanted.flatMap(from =>
      [...relationshipsOf(office, from).values()]
        .filter(link => isSeen(link, from))
        .map(({ target }) => target),
    )
    wanted = [...new Set(next)].filter(part => !found.has(part))
  }
  return isWhole ? office : undefined
}
