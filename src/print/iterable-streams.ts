// The library of PDF files reads its streams in loops, which not every browser lets it do with a stream.

/** Gives streams what `for await` asks for, where they lack it. */
export function makeStreamsIterable(): void {
  const streams: { [Symbol.asyncIterator]?: unknown } = ReadableStream.prototype
  streams[Symbol.asyncIterator] ??= chunksOf
}

async function* chunksOf(this: ReadableStream): AsyncGenerator {
  const reader = this.getReader()
  let ended = false
  try {
    for (;;) {
      const { done, value } = await reader.read()
      ended = done
      if (done) return
      yield value
    }
  } finally {
    // Whoever leaves the loop wants no more of it.
    if (!ended) await reader.cancel()
    reader.releaseLock()
  }
}
