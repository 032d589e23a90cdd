// Hands files that a tool made to the user: one as it is, several in an archive.
import { writeZip } from '../../shell/zip/write'
import { saveFile } from '../../workspace/files/file-io'
import { BINARY_MIME, extOf, TYPES } from '../../workspace/files/file-types'

/** `name` is that of the archive, without its extension. False when the user gave up. */
export async function saveFiles(
  name: string,
  files: readonly (readonly [name: string, bytes: Uint8Array])[],
): Promise<boolean> {
  const [first] = files
  if (!first) return false
  const [file, bytes] =
    files.length === 1
      ? first
      : [
          `${name}.zip`,
          await writeZip(
            files.map(([one, data]) => [one, data]),
            { time: new Date() },
          ),
        ]
  const type = TYPES[extOf(file)]?.mime ?? BINARY_MIME
  const { outcome } = await saveFile(file, new Blob([bytes as BlobPart], { type }), null, true)
  return outcome !== 'cancelled'
}
