// Two hundred steps of editing, drawn by lot but the same each time, leave the same text in every browser.
import { expect, test } from 'vitest'
import { inEachBrowser, write } from './roads'

/** As often as it stands here, a step is drawn. Letters are typed, names are keys. */
const STEPS =
  'dars|dars|ariza |ariza |non. |Enter|Enter|Enter|Backspace|Backspace|Delete|Delete|ArrowLeft|ArrowLeft|ArrowRight|Home|End|Shift+ArrowLeft|Shift+ArrowRight|Shift+Home|Shift+Enter|Control+Home|Control+End|Control+b|Control+c|Control+v|Tab|Shift+Tab|Control+Shift+l'.split(
    '|',
  )

function drawSteps(count: number): string[] {
  let state = 7
  return Array.from({ length: count }, () => {
    state = (state * 48_271) % 2_147_483_647
    return STEPS[state % STEPS.length] ?? ''
  })
}

/** Text and blocks, without the ways in which browsers write letters down. */
const outline = () => {
  const text = document.createElement('div')
  text.innerHTML = document.querySelector('#editor')?.innerHTML ?? ''
  for (const tab of text.querySelectorAll('.tab')) tab.replaceWith('\t')
  for (const letters of text.querySelectorAll('b,span')) letters.replaceWith(...letters.childNodes)
  for (const element of text.querySelectorAll('[style]')) element.removeAttribute('style')
  return text.innerHTML.replaceAll('&nbsp;', ' ').replace(/<br>(?=<\/|<ul>)/g, '')
}

let first: string[] | undefined

inEachBrowser(page => {
  test('the same steps leave the same text', async () => {
    await write(page)
    const texts: string[] = []
    for (const step of drawSteps(200)) {
      await (/^[a-z]/.test(step) ? page.type(step) : page.press(step))
      texts.push(`${step}: ${await page.run(outline)}`)
    }
    first ??= texts
    const parting = texts.findIndex((text, step) => text !== first?.[step])
    const around = (all: string[] = []) =>
      parting < 0 ? [] : all.slice(Math.max(0, parting - 8), parting + 1)
    expect(around(texts)).toEqual(around(first))
  })
})
