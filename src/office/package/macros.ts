// Macros are never run, only carried: the VBA project of a file that came with one, and the parts that
// hang on it, go back byte for byte when the document is saved in a kind that may hold macros.
import type { ZipPackage } from '../../shell/zip/read'
import { attr, kids } from '../xml'
import { mainPart, openPackage, relatedPart, relationshipsOf, relationshipsPart } from './package'
import { MAIN_PARTS, type PackageFamily } from './package-kinds'

export interface MacroKeep {
  fam: PackageFamily
  /** The VBA project first. */
  parts: KeptPart[]
}

export interface KeptPart {
  name: string
  data: Uint8Array
  /** The content type; null where the package gives none of its own. */
  ct: string | null
}

export const VBA_RELATIONSHIP = 'http://schemas.microsoft.com/office/2006/relationships/vbaProject'
const VBA_TYPE = 'application/vnd.ms-office.vbaProject'

/** The macro parts of a file; null when it has none, or can't be read: that is for its reader to say. */
export async function extractMacros(
  data: Uint8Array | ArrayBuffer,
  family: PackageFamily,
): Promise<MacroKeep | null> {
  const office = await openPackage(data).catch(() => null)
  if (!office) return null
  const main = mainPart(office) ?? MAIN_PARTS[family]
  const project =
    relatedPart(relationshipsOf(office, main), 'vbaProject') ?? main.replace(/[^/]*$/, 'vbaProject.bin')

  const types = new Map<string, string>()
  for (const override of kids(office.xml('[Content_Types].xml'), 'Override'))
    types.set(attr(override, 'PartName') ?? '', attr(override, 'ContentType') ?? '')

  const parts: KeptPart[] = []
  const keep = (name: string, fallback: string | null = null) => {
    const bytes = office.bytes(name)
    if (bytes) parts.push({ name, data: bytes, ct: types.get(`/${name}`) ?? fallback })
  }
  keep(project, VBA_TYPE)
  if (parts.length === 0) return null
  keep(relationshipsPart(project))
  for (const { target, external } of relationshipsOf(office, project).values()) if (!external) keep(target)
  return { fam: family, parts }
}

/** Puts kept parts back into a package; the caller enters them into its lists. */
export function restoreMacros(parts: ZipPackage, { parts: kept }: MacroKeep): void {
  for (const { name, data } of kept) parts.set(name, new Uint8Array(data))
}
