/*
 * Recomputes the import rules in memory and fails when biome.json holds different ones.
 */
import { expect, test } from 'vitest'
import { currentConfig, withLayers } from './layers.js'

test('biome.json says what the table of layers says; else run `node tools/layers.js`', () => {
  const config = currentConfig()
  expect(withLayers(config)).toEqual(config)
})
