// Lengths of Office files in CSS px at 96 dpi and in points. A twip is a twentieth of a point; drawings
// count in English metric units.

export const TWIPS_PER_PX = 15
export const TWIPS_PER_POINT = 20
export const EMU_PER_PX = 9525
