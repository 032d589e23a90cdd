/** A wheel that turns up and down moves a bar sideways while it is wider than its room. */
export function wheelSideways(bar: HTMLElement): void {
  bar.addEventListener(
    'wheel',
    event => {
      const fits = bar.scrollWidth - bar.clientWidth < 2
      const sideways = Math.abs(event.deltaX) > Math.abs(event.deltaY)
      const overList = event.target instanceof Element && event.target.closest('select')
      if (fits || sideways || overList || event.ctrlKey) return
      event.preventDefault()
      bar.scrollLeft += event.deltaY
    },
    { passive: false },
  )
}
