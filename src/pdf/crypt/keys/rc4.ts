// RC4, the cipher of older protected files. It goes both ways.

export function rc4(key: Uint8Array, data: Uint8Array): Uint8Array<ArrayBuffer> {
  const box = Uint8Array.from({ length: 256 }, (_, i) => i)
  // Gives back where in the box the next key byte stands; the mixing of the key below ignores it.
  const swap = (i: number, j: number): number => {
    const [a = 0, b = 0] = [box[i], box[j]]
    box[i] = b
    box[j] = a
    return (a + b) & 255
  }
  for (let i = 0, j = 0; i < 256; i++) {
    j = (j + (box[i] ?? 0) + (key[i % key.length] ?? 0)) & 255
    swap(i, j)
  }
  const out = new Uint8Array(data.length)
  // Each call starts from a newly mixed box, so a second run with the same key restores the data.
  for (let at = 0, i = 0, j = 0; at < data.length; at++) {
    i = (i + 1) & 255
    j = (j + (box[i] ?? 0)) & 255
    out[at] = (data[at] ?? 0) ^ (box[swap(i, j)] ?? 0)
  }
  return out
}
