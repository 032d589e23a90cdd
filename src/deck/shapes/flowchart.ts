// The signs of flowcharts.
import { cylinder } from './bodies'
import { FIGURES } from './figures'
import { arc, box, boxEllipse, drawn, line, move, type Outline, roundedBox, scaled, solid } from './path'

/**
 * The cast only tells the compiler that the entry is there. If it were renamed in FIGURES, this
 * would be undefined, and flowChartSort would throw when drawn.
 */
const { diamond } = FIGURES as { diamond: Outline }

/** A sheet with a wavy lower edge, at a place inside the box. */
function sheet(w: number, h: number, left = 0, top = 0): string {
  // Takes fractions of the sheet and gives a pair for the path, rounded to hundredths to keep the
  // text short.
  const at = (x: number, y: number) =>
    `${Math.round((left + x * w) * 100) / 100} ${Math.round((top + y * h) * 100) / 100}`
  // The lower edge swings from 0.83 on the right to 0.93 on the left. A control point lies below
  // the sheet, at 1.12, but the curve itself gets no lower than about 0.98.
  return `M${at(0, 0)}L${at(1, 0)}L${at(1, 0.83)}C${at(0.7, 0.7)} ${at(0.4, 1.12)} ${at(0, 0.93)}Z`
}

export const FLOWCHART: Readonly<Record<string, Outline>> = {
  flowChartProcess: ({ w, h }) => [solid(box(0, 0, w, h))],
  flowChartAlternateProcess: ({ w, h, ss }) => [solid(roundedBox(w, h, 0.17 * ss))],
  flowChartDecision: diamond,
  flowChartInputOutput: scaled([
    [0.2, 0],
    [1, 0],
    [0.8, 1],
    [0, 1],
  ]),
  flowChartPredefinedProcess: ({ w, h }) => [
    solid(box(0, 0, w, h)),
    drawn([0.125, 0.875].map(x => move(x * w, 0) + line(x * w, h)).join('')),
  ],
  flowChartInternalStorage: ({ w, h }) => [
    solid(box(0, 0, w, h)),
    drawn(move(0.1 * w, 0) + line(0.1 * w, h) + move(0, 0.1 * h) + line(w, 0.1 * h)),
  ],
  flowChartDocument: ({ w, h }) => [solid(sheet(w, h))],
  // From the back to the front: the first sheet stands furthest right and highest, the last at the
  // left and 0.14 * h lower. The width 0.86 and the largest shift 0.14 make up the whole of w.
  flowChartMultidocument: ({ w, h }) =>
    [0.14, 0.07, 0].map(shift => solid(sheet(0.86 * w, 0.8 * h, shift * w, (0.14 - shift) * h))),
  // Half of the shorter side is the largest radius that fits, and makes the two ends half circles.
  flowChartTerminator: ({ w, h }) => [solid(roundedBox(w, h, Math.min(w, h) / 2))],
  flowChartPreparation: scaled([
    [0.2, 0],
    [0.8, 0],
    [1, 0.5],
    [0.8, 1],
    [0.2, 1],
    [0, 0.5],
  ]),
  flowChartManualInput: scaled([
    [0, 0.2],
    [1, 0],
    [1, 1],
    [0, 1],
  ]),
  flowChartManualOperation: scaled([
    [0, 0],
    [1, 0],
    [0.8, 1],
    [0.2, 1],
  ]),
  flowChartConnector: frame => [solid(boxEllipse(frame))],
  flowChartOffpageConnector: scaled([
    [0, 0],
    [1, 0],
    [1, 0.8],
    [0.5, 1],
    [0, 0.8],
  ]),
  flowChartPunchedCard: scaled([
    [0.2, 0],
    [1, 0],
    [1, 1],
    [0, 1],
    [0, 0.2],
  ]),
  flowChartMagneticDisk: frame => cylinder(frame, frame.ss / 6),
  // The arc is half an ellipse round the centre of the box, so it bulges exactly to w.
  flowChartDelay: ({ w, h }) => [
    solid(`${move(0, 0)}${line(w / 2, 0)}${arc(w / 2, h / 2, w / 2, h)}${line(0, h)}Z`),
  ],
  flowChartMerge: scaled([
    [0, 0],
    [1, 0],
    [0.5, 1],
  ]),
  flowChartExtract: scaled([
    [0.5, 0],
    [1, 1],
    [0, 1],
  ]),
  // Spreads the parts of the diamond into a new list and puts the line between its left and right
  // corners on top.
  flowChartSort: frame => [...diamond(frame), drawn(move(0, frame.h / 2) + line(frame.w, frame.h / 2))],
}
