/*
 * Types and clicks in a real browser page, then checks the text that the correction leaves, the
 * place of the caret and the input event that the page gets. A helper builds one element, types
 * into it and reads it back; tests that need neighbours, a placed caret or listeners of their own
 * build the markup themselves.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { fixElement } from './rules'
import { setEnabled, startApostrophes } from './while-typing'

// Once is enough: the listeners hang on the document and the window, which outlive the markup that
// each test replaces.
beforeAll(startApostrophes)
// The setting outlives a test, and one test below switches it off.
beforeEach(() => setEnabled(true))

/** Types into an element and answers its text. */
async function type(markup: string, keys: string): Promise<string> {
  document.body.innerHTML = markup
  const [element] = document.body.children
  if (!(element instanceof HTMLElement)) throw new Error('nothing to type into')
  element.focus()
  await userEvent.keyboard(keys)
  return element instanceof HTMLInputElement ? element.value : (element.textContent ?? '')
}

const page = '<p contenteditable="true"></p>'

// The rows that come back unchanged each meet a different guard: English or unfinished words,
// recorded text outside an insertion, a formula, a search field known by its id, an input type
// that isn't for words.
test.each([
  [page, "so'z. ", 'soʻz. '],
  [page, "don't o'", "don't o'"],
  ['<p data-recorded contenteditable="true"></p>', "so'z ", "so'z "],
  ['<input>', "ma'no ", 'maʼno '],
  ['<input type="search">', "bog'{Enter}", 'bogʻ'],
  ['<input>', "=A1&'o'z' ", "=A1&'o'z' "],
  ['<input id="findInput">', "so'z ", "so'z "],
  ['<input type="password">', "so'z ", "so'z "],
])('in %s, %s gives %s', async (markup, keys, text) => {
  // Browsers may put a no-break space for one typed at the end of editable text.
  expect((await type(markup, keys)).replace(/\u00A0/g, ' ')).toBe(text)
})

test('a word is finished too when its text is left, but only one that was typed there', async () => {
  const cells = '<table><td contenteditable="true"></td><td contenteditable="true"></td></table>'
  document.body.innerHTML = `${cells}<input><button>OK</button>`
  const [cell, field] = ['td', 'input'].map(name => document.querySelector<HTMLElement>(name))
  cell?.focus()
  // Tab is caught at keydown, before the focus moves, so the caret still stands behind the word.
  await userEvent.keyboard("yo'l{Tab}")
  expect(cell?.textContent).toBe('yoʻl')
  field?.focus()
  await userEvent.keyboard("yo'l")
  await userEvent.click(document.querySelector('button') as Element)
  expect((field as HTMLInputElement).value).toBe('yoʻl')
  ;(field as HTMLInputElement).value = "yo'l"
  // A value set by script fires no input event, so neither click finds a typed word to finish.
  await userEvent.click(field as Element)
  await userEvent.click(document.querySelector('button') as Element)
  expect((field as HTMLInputElement).value).toBe("yo'l")
})

test.each([
  ['a click', () => userEvent.click(document.querySelector('button') as Element)],
  ['a click in the same text', () => userEvent.click(document.querySelector('h1') as Element)],
  ['an arrow', () => userEvent.keyboard('{ArrowUp}')],
  ['saving', () => userEvent.keyboard('{Control>}s{/Control}')],
])('the last word of a text is finished by %s, and the page hears of it', async (_, leave) => {
  document.body.innerHTML =
    '<div contenteditable="true"><h1>Sarlavha</h1><p><br></p></div><button>OK</button>'
  const text = document.querySelector('div') as HTMLElement
  text.focus()
  getSelection()?.collapse(text.querySelector('p'), 0)
  await userEvent.keyboard("yo'l")
  let heard = ''
  // Added after the typing, so it hears only the event sent for the correction.
  text.addEventListener('input', () => {
    heard = text.querySelector('p')?.textContent ?? ''
  })
  await leave()
  expect(heard).toBe('yoʻl')
})

test('so is a word whose letters the page puts in by itself, but not one beside which it takes none', async () => {
  document.body.innerHTML = '<div contenteditable="true">bo\'l</div><button>OK</button>'
  const text = document.querySelector('div') as HTMLElement
  let isTaken = false
  // Runs before the document's bubbling listener, which then looks for the letter in front of the
  // caret. While the page takes none, bo'l doesn't end in d, so nothing counts as typed.
  text.addEventListener('beforeinput', event => {
    event.preventDefault()
    if (!isTaken) return
    const word = text.firstChild as Text
    word.appendData(event.data ?? '')
    getSelection()?.collapse(word, word.length)
  })
  text.focus()
  getSelection()?.collapse(text.firstChild, 4)
  await userEvent.keyboard('di')
  await userEvent.click(document.querySelector('button') as Element)
  expect(text.textContent).toBe("bo'l")
  isTaken = true
  text.focus()
  getSelection()?.collapse(text.firstChild, 4)
  await userEvent.keyboard('di')
  await userEvent.click(document.querySelector('button') as Element)
  expect(text.textContent).toBe('boʻldi')
})

test('the caret stays behind the typed sign', async () => {
  // The first arrow already corrects the word, with the caret at 7; three steps lead to 4, right
  // behind soʻz, where the space and then x go in.
  await type(page, "so'zlar{ArrowLeft}{ArrowLeft}{ArrowLeft} ")
  await userEvent.keyboard('x')
  expect(document.body.textContent?.replace(/\u00A0/g, ' ')).toBe('soʻz xlar')
})

test('a format chosen before the correction holds for the text behind it', async () => {
  await type(page, "bog'")
  document.execCommand('bold')
  await userEvent.keyboard(' x')
  // The space typed after the format is bold too, hence the trim.
  expect(document.querySelector('b')?.textContent?.trim()).toBe('x')
})

test('switched off, nothing is touched', async () => {
  setEnabled(false)
  expect(await type('<input>', "so'z ")).toBe("so'z ")
})

test('a whole document is corrected text by text', () => {
  document.body.innerHTML = "<p>so'z <b>ma'no</b> don't</p>"
  // Three text nodes hold an apostrophe, but don't is English and isn't counted.
  expect([fixElement(document.body), document.body.innerHTML]).toEqual([2, "<p>soʻz <b>maʼno</b> don't</p>"])
})
