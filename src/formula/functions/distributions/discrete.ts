// Distributions of counts. Sums over counts are taken in closed form, so that a thousand million trials cost
// as much as ten.
import { LIMIT } from '../../limits'
import { E } from '../../values'
import { type FunctionTable, newer } from '../entry'
import { combin } from '../math/counting'
import { incompleteBeta, incompleteGamma } from '../special/incomplete'
import { binomialMass, poissonMass } from '../special/point-masses'
import { distribution, need, ofNumbers } from './forms'

/** Up to here the powers and the binomial coefficient are as good as exact. */
const FEW = 50

/** A whole number of things. More than this can't be counted one by one: one more would be the same number. */
function count(size: number): number {
  const whole = Math.floor(size)
  need(whole >= 0, whole <= Number.MAX_SAFE_INTEGER)
  return whole
}

const binomialAt = (k: number, n: number, p: number): number =>
  n <= FEW ? combin(n, k) * p ** k * (1 - p) ** (n - k) : binomialMass(k, n - k, p, 1 - p)

const binomialUpTo = (k: number, n: number, p: number): number =>
  k >= n ? 1 : incompleteBeta(k + 1, n - k, p).upper

function binomial(cumulative: boolean, successes = 0, trials = 0, p = 0): number {
  const [k, n] = [count(successes), count(trials)]
  need(k <= n, p >= 0 && p <= 1)
  return cumulative ? binomialUpTo(k, n, p) : binomialAt(k, n, p)
}

/** The smallest count with a cumulative probability of alpha, searched by halves. */
function binomialQuantile(trials = 0, p = 0, alpha = 0): number {
  const n = count(trials)
  need(p >= 0 && p <= 1, alpha > 0 && alpha < 1)
  let [low, high] = [0, n]
  while (low < high) {
    const middle = Math.floor((low + high) / 2)
    // A sum that misses alpha by its last digits has reached it.
    if (binomialUpTo(middle, n, p) >= alpha * (1 - 1e-12)) high = middle
    else low = middle + 1
  }
  return low
}

/** Failures before a number of successes. */
function negativeBinomial(cumulative: boolean, failures = 0, successes = 0, p = 0): number {
  const [f, s] = [count(failures), count(successes)]
  need(s >= 1, p >= 0 && p <= 1)
  if (cumulative) return incompleteBeta(s, f + 1, p).lower
  return (binomialMass(s, f, p, 1 - p) * s) / (s + f)
}

function poisson(cumulative: boolean, events = 0, mean = 0): number {
  const k = Math.floor(events)
  need(k >= 0, mean >= 0)
  return cumulative ? incompleteGamma(k + 1, mean).upper : poissonMass(k, mean)
}

interface Draw {
  /** Drawn, and how many there are in all; successes among them all. */
  drawn: number
  all: number
  successes: number
}

/** The probability of k successes: three binomial probabilities in which the powers cancel. */
function drawMass(k: number, { drawn, all, successes }: Draw): number {
  const [p, q] = [drawn / all, (all - drawn) / all]
  const others = all - successes
  return (
    (binomialMass(k, successes - k, p, q) * binomialMass(drawn - k, others - drawn + k, p, q)) /
    binomialMass(drawn, all - drawn, p, q)
  )
}

/** The masses from k on, going up or down until they no longer count. */
function drawTail(k: number, step: 1 | -1, draw: Draw, [least, most]: readonly [number, number]): number {
  let total = 0
  const { drawn, all, successes } = draw
  const others = all - successes - drawn
  let mass = k >= least && k <= most ? drawMass(k, draw) : 0
  for (let i = k, steps = 0; i >= least && i <= most && mass > total * 1e-17; i += step) {
    if (++steps > LIMIT) throw E.NUM
    total += mass
    const up = ((successes - i) * (drawn - i)) / ((i + 1) * (others + i + 1))
    const down = (i * (others + i)) / ((successes - i + 1) * (drawn - i + 1))
    mass *= step === 1 ? up : down
  }
  return total
}

/** Successes in a sample drawn without putting back. */
function hypergeometric(cumulative: boolean, found = 0, sample = 0, marked = 0, population = 0): number {
  const [k, drawn, successes, all] = [count(found), count(sample), count(marked), count(population)]
  need(drawn <= all, successes <= all)
  const draw = { drawn, all, successes }
  const limits = [Math.max(0, drawn + successes - all), Math.min(drawn, successes)] as const
  if (!cumulative) {
    need(k >= limits[0] && k <= limits[1])
    return drawMass(k, draw)
  }
  if (k >= limits[1]) return 1
  const middle = (drawn / all) * successes
  return k < middle ? drawTail(k, -1, draw, limits) : 1 - drawTail(k + 1, 1, draw, limits)
}

// The older names of these two are written without the switch.
const failures = distribution('muvaffaqiyatsiz,muvaffaqiyat,ehtimol,kumulyativ', negativeBinomial)
const draws = distribution('tanlov_yutuq,tanlov_hajmi,jami_yutuq,jami_hajm,jamlanma', hypergeometric)

export const discreteFunctions = {
  'BINOM.DIST': newer(distribution('muvaff_soni,sinovlar,ehtimol,jamlangan', binomial)),
  BINOMDIST: 'BINOM.DIST',
  'BINOM.INV': newer(ofNumbers('sinovlar,ehtimol,alfa', binomialQuantile)),
  CRITBINOM: 'BINOM.INV',
  'NEGBINOM.DIST': newer(failures),
  NEGBINOMDIST: { ...failures, args: 'muvaffaqiyatsiz,muvaffaqiyat,ehtimol', most: 4 },
  'POISSON.DIST': newer(distribution('son,ortacha,kumulyativ', poisson)),
  POISSON: 'POISSON.DIST',
  'HYPGEOM.DIST': newer(draws),
  HYPGEOMDIST: { ...draws, args: 'tanlov_yutuq,tanlov_hajmi,jami_yutuq,jami_hajm', most: 5 },
} satisfies FunctionTable
