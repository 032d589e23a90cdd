// The shape of a picture: its width divided by its height, as the style property "--shape". With it a picture that is
// wider or higher than its place becomes smaller as a whole (`document.css`).

/** The shape that the style gives; undefined where the picture's own one holds. */
export function shapeIn(style: CSSStyleDeclaration): string | undefined {
  const [width, height] = [style.width, style.height].map(side =>
    side.endsWith('px') || side.endsWith('pt') ? Number.parseFloat(side) : 0,
  )
  if (width && height && style.width.slice(-2) === style.height.slice(-2)) return shapeOf(width, height)
  const given = style.getPropertyValue('--shape').trim()
  return /^\d{0,5}(\.\d{1,5})?$/.test(given) && Number(given) > 0 ? given : undefined
}

export const shapeOf = (width: number, height: number): string =>
  `${Math.round((width / height) * 1e5) / 1e5}`
