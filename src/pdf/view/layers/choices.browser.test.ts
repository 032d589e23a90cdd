/*
 * Takes one combo field through its whole path: a value missing from the options joins the list,
 * the list becomes an input, and typed texts turn into the values to be written.
 */
import { expect, test } from 'vitest'
import { h } from '../../../shell/base/dom'
import { takeOwnTexts, valueWritten, withOwnValue } from './choices'

const options = [{ exportValue: 'uz', displayValue: 'Oʻzbekiston' }]
const field = { id: '7R', combo: true, fieldFlags: 1 << 18, fieldValue: ['Qozogʻiston'], options }

test('a list shows a value of its own, and takes another one where the form allows that', () => {
  const select = h(
    'select',
    { 'data-element-id': '7R' },
    withOwnValue(field).map(({ exportValue, displayValue }) =>
      h('option', { value: exportValue, selected: exportValue === 'Qozogʻiston' }, displayValue),
    ),
  )
  const layer = h('div', null, select)
  document.body.append(layer)
  // No select has the id 8R, so the list must stay; a replaced one would give false below.
  takeOwnTexts(layer, [{ ...field, id: '8R' }])
  expect(select.isConnected && select.value).toBe('Qozogʻiston')
  takeOwnTexts(layer, [field])
  const input = layer.querySelector('input') ?? expect.fail()
  // The first text matches a datalist entry and yields its data-value; the second matches none and
  // stays as typed.
  const written = ['Oʻzbekiston', 'Turkiya'].map(text => {
    input.value = text
    return valueWritten(input)
  })
  expect(written).toEqual(['uz', 'Turkiya'])
})
