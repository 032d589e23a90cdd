// The one bound on work that a formula could otherwise order without end: cells made or steps taken.
import { MAXR } from './addresses'
import { E } from './values'

export const LIMIT = 1_000_000

/** Throws #NUM! when a function is asked for more cells or steps than the limit. */
export function needRoom(amount: number): void {
  if (!(amount <= LIMIT)) throw E.NUM
}

/** Whether an array of this size may be filled out: up to the limit, one whole column, or what is stored anyway. */
export const fits = (cells: number, stored = 0): boolean => cells <= Math.max(LIMIT, MAXR + 1, stored)
