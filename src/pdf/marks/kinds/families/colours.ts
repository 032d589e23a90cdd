// The colours that are offered for marks.
export const MARKER = ['#ffd60a', '#86efac', '#7dd3fc', '#f9a8d4', '#fdba74'] as const
export const PAPER = ['#fde047', '#86efac', '#7dd3fc', '#f9a8d4', '#fdba74'] as const

export const [RED, BLUE, BLACK] = ['#dc2626', '#1d4ed8', '#111827'] as const
export const LINES = [RED, BLUE, '#15803d', BLACK, '#7c3aed', '#ea580c'] as const
