/*
 * Checks the parser through its results. Formulas that must parse are rendered to one compact line
 * and compared with the expected text, and broken ones must throw an exact message. The last test
 * nests formulas ten thousand deep and looks at no more than the root of a tall tree, since the
 * renderer recurses and could exhaust the call stack.
 */
import { expect, test } from 'vitest'
import { parse } from './parse'
import type { FormulaAst } from './tree'

/** A tree as one line: operators with brackets around each, ranges as their corners. */
function line(tree: FormulaAst): string {
  // The parser sets the key even without a sheet prefix, so the second test keeps "undefined|" out
  // of the line.
  const on = 'sheet' in tree && tree.sheet !== undefined ? `${tree.sheet}|` : ''
  switch (tree.t) {
    case 'bin':
      return `(${line(tree.a)}${tree.op}${line(tree.b)})`
    case 'un':
      return `(-${line(tree.a)})`
    case 'pct':
      return `${line(tree.a)}%`
    case 'at':
      return `@${line(tree.a)}`
    case 'rng':
      return `[${line(tree.a)} to ${line(tree.b)}]`
    case 'ref':
      return `${on}r${tree.r}c${tree.c}`
    case 'spill':
      return `${on}r${tree.r}c${tree.c}#`
    case 'range':
      return `${on}r${tree.r1}c${tree.c1}..r${tree.r2}c${tree.c2}`
    // Also shows what the parser stores as calls: a blank between names prints as "( )", united
    // areas as "(,)", and calling a call's result has an empty name.
    case 'fn':
      return `${tree.name}(${tree.args.map(line).join(' ; ')})`
    case 'blank':
      return '_'
    case 'arr':
      return `{${tree.rows.map(row => row.map(value => JSON.stringify(value)).join(',')).join(';')}}`
    case 'name':
      return `${on}name ${tree.v}`
    // Texts and errors both print in quotes, so "#N/A" looks the same for either.
    default:
      return JSON.stringify(tree.v)
  }
}

// Parsed as file content, so a blank between names means their common cells. In -50%%*+3 both
// percents bind before the minus, "*" then closes the minus, and the unary plus leaves no node.
test.each([
  ['2^3^2+-2^2', '(((2^3)^2)+((-2)^2))'],
  ['1+2&3<4=5', '((((1+2)&3)<4)=5)'],
  ['-50%%*+3', '((-50%%)*3)'],
  ['SUM(1;2,3)+F(,)+F(1;)+PI( )', '(((SUM(1 ; 2 ; 3)+F(_ ; _))+F(1 ; _))+PI())'],
  ['{1,2;3,4}&{}&{-"a",--2,-TRUE}', '(({1,2;3,4}&{})&{"a",2,true})'],
  ['$B5:A1', 'r0c0..r4c1'],
  ['A:A+$3:5', '(r0c0..rInfinityc0+r2c0..r4cInfinity)'],
  ["Varaq1!A1:B2+'It''s'!B3", "(Varaq1|r0c0..r1c1+It's|r2c1)"],
  ['Varaq1!A1:Varaq2!B2', '[Varaq1|r0c0 to Varaq2|r1c1]'],
  ["Varaq1!Narx+'Sotuv 2024'!Narx", '(Varaq1|name Narx+Sotuv 2024|name Narx)'],
  ['A1#:B5', '[r0c0# to r4c1]'],
  ['A1:INDEX(B:B,3)', '[r0c0 to INDEX(r0c1..rInfinityc1 ; 3)]'],
  ['XFD1048576+XFE1+A1048577+A0', '(((r1048575c16383+name XFE1)+name A1048577)+name A0)'],
  ['LOG10(E3)+1E3+ABC:DEF+AB12X', '(((LOG10(r2c4)+1000)+r0c730..rInfinityc2839)+name AB12X)'],
  ['_xlfn._xlws.SORT(_xlpm.x)', 'SORT(name x)'],
  ["rost&YOLG'ON&TRUE()&ROST(1)", '(((true&false)&TRUE())&ROST(1))'],
  ['"a""b"&#n/a', '("a\\"b"&"#N/A")'],
  ['@A1:A3 <> Oʻrtacha\u00a0', '(@r0c0..r2c0<>name Oʻrtacha)'],
  ['RANK(A1,(B1;B2:B3),1)', 'RANK(r0c0 ; (,)(r0c1 ; r1c1..r2c1) ; 1)'],
  ['-Yanvar Toshkent*2', '((-( )(name Yanvar ; name Toshkent))*2)'],
  ['LAMBDA(x,x+1)(5)', '(LAMBDA(name x ; (name x+1)) ; 5)'],
])('%s is read as %s', (text, tree) => {
  expect(line(parse(text))).toBe(tree)
})

// Parsed as typed input, where A1 B1 is refused. An unclosed quote further on wins over an earlier
// surplus word, as in the first case.
test.each([
  ['"salom" dunyo"', 'Qoʻshtirnoq yopilmagan'],
  ['2#', 'Nomaʼlum belgi: #'],
  ['1+😀+?', 'Nomaʼlum belgi: ?'],
  ['SUM(1', '«)» kutilgan edi'],
  ['{1 2}', '«}» kutilgan edi'],
  ['', 'Formula toʻliq emas'],
  ['SUM(1;', 'Formula toʻliq emas'],
  ['{1,A1}', 'Massivda faqat oʻzgarmas qiymatlar boʻladi'],
  ['{1,2;3}', 'Massiv qatorlari uzunligi bir xil emas'],
  ['*5', 'Kutilmagan belgi: *'],
  ['A1:-B2', 'Kutilmagan belgi: -'],
  ['SUM(1))', 'Ortiqcha belgi: )'],
  ['(A1;B1)*2', '«)» kutilgan edi'],
  ['SUM((1;2))', '«)» kutilgan edi'],
  ['A1 B1', 'Ortiqcha belgi: B1'],
  ['1 FALSE', 'Ortiqcha belgi: FALSE'],
  ['1 1E3', 'Ortiqcha belgi: 1000'],
])('%s is refused: %s', (text, message) => {
  // An Error object makes the whole message count; a plain string would also match a part of it.
  expect(() => parse(text, true)).toThrow(new Error(message))
})

test('any depth of brackets, calls and signs parses', () => {
  const deep = 10_000
  // Brackets leave no node, so this tree is a single number and can be compared whole.
  expect(parse(`${'('.repeat(deep)}1${')'.repeat(deep)}`)).toEqual({ t: 'num', v: 1 })
  expect(parse(`${'F('.repeat(deep)}${')'.repeat(deep)}`).t).toBe('fn')
  expect(parse(`${'-'.repeat(deep)}1`).t).toBe('un')
})
