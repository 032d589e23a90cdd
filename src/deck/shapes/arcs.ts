// Parts of ellipses as curves, for free forms: these have no arcs of their own.

/** From an angle on and so far around the centre, clockwise, in radians; each curve is a quarter at most. */
export function arcCurves(
  [cx, cy]: readonly [x: number, y: number],
  [across, down]: readonly [x: number, y: number],
  from: number,
  way: number,
): number[][] {
  const count = Math.max(1, Math.ceil(Math.abs(way) / (Math.PI / 2) - 1e-9))
  const bend = (4 / 3) * Math.tan(way / count / 4)
  return Array.from({ length: count }, (_, at) => {
    const [a, b] = [from + (way * at) / count, from + (way * (at + 1)) / count]
    return [
      cx + across * (Math.cos(a) - bend * Math.sin(a)),
      cy + down * (Math.sin(a) + bend * Math.cos(a)),
      cx + across * (Math.cos(b) + bend * Math.sin(b)),
      cy + down * (Math.sin(b) - bend * Math.cos(b)),
      cx + across * Math.cos(b),
      cy + down * Math.sin(b),
    ]
  })
}
