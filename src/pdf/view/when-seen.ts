// Small pictures are drawn as their places come into view, one after the other: the pages themselves come first.

export interface WhenSeen {
  watch(item: HTMLElement): void
  /** Forgets all items. */
  stop(): void
}

/** With `leave`, items are told when they are out of view, and drawn again when they come back. */
export function whenSeen(
  draw: (item: HTMLElement) => Promise<void>,
  leave?: (item: HTMLElement) => void,
): WhenSeen {
  let waiting: HTMLElement[] = []
  let isDrawing = false
  const watcher = new IntersectionObserver(
    entries => {
      for (const { isIntersecting, target } of entries) {
        const item = target as HTMLElement
        if (isIntersecting) {
          if (!leave) watcher.unobserve(item)
          waiting.push(item)
        } else {
          waiting = waiting.filter(one => one !== item)
          leave?.(item)
        }
      }
      void drawNext()
    },
    { rootMargin: '300px 0px' },
  )

  async function drawNext(): Promise<void> {
    if (isDrawing) return
    isDrawing = true
    for (let item = waiting.shift(); item; item = waiting.shift()) await draw(item)
    isDrawing = false
  }

  return {
    watch: item => watcher.observe(item),
    stop() {
      watcher.disconnect()
      waiting = []
    },
  }
}
