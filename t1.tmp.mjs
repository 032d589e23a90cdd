/*
 * Drives a sheet in a browser and prints what selection, fill and autosum make of it. Nothing is
 * compared: the numbered labels in the log are there to be read by a person. The scenarios share
 * one open sheet, and those from the fill handle on load their own cells first.
 */
import {openSheet} from './probe.tmp.mjs'
const s=await openSheet({cells:{A1:'1',A2:'2',A3:'3',B1:'x'}})
const {p,keys,goTo,sel}=s
await goTo('A1:B3'); await keys('ArrowDown'); console.log('1 arrow', await sel())
await goTo('A1:B3'); await keys('Enter'); console.log('1 enter', await sel()); await keys('Tab'); console.log('1 tab', await sel())
// right click header C while A selected
await goTo('A1'); await p.click('[data-hc="2"]',{button:'right'}); console.log('2 rclick header C', await sel()); await keys('Escape')
// Header attributes count from zero: `data-hr="3"` is row 4, as `data-hc="2"` is column C.
await p.click('[data-hr="3"]',{button:'right'}); console.log('2 rclick row 4', await sel()); await keys('Escape')
// fill handle dblclick over gaps
await s.load({cells:{A1:'a',A2:'b',A4:'d',A5:'e',B1:'=ROW()'}}); await goTo('B1'); const f=await s.box('.fill-handle'); await p.mouse.dblclick(f.x+f.width/2,f.y+f.height/2); console.log('3 fill', await s.texts('B1','B2','B3','B4','B5','B6'))
// months
await s.load({cells:{A1:{v:'46023',s:{fmt:'date'}},A2:{v:'46054',s:{fmt:'date'}},B1:{v:'46053',s:{fmt:'date'}},B2:{v:'46081',s:{fmt:'date'}}}})
// Column A steps by 31 days (46054 − 46023), column B by 28 (46081 − 46053), so a fill by months
// and one by a fixed number of days part ways.
console.log(await s.texts('A1','A2','B1','B2'))
await p.evaluate(()=>{const v=globalThis.KelvaraSheetView; v.fill('A1','A2','A5'); v.fill('B1','B2','B5')}); console.log('3 months', await s.texts('A3','A4','A5','B3','B4','B5'))
// autosum over something
await s.load({cells:{A1:'1',A2:'2',A3:'99',B1:'3',B2:'4'}}); await goTo('A1:B2'); await keys('Alt+Equal'); console.log('4 autosum', await s.raw('A3','B3','A4','B4'))
await s.load({cells:{A1:'1',A2:'2',B1:'3',B2:'4'}}); await goTo('A1:B3'); await keys('Alt+Equal'); console.log('4 with empty row selected', await s.raw('A3','B3','A4','B4'))
await s.load({cells:{A1:'1',A2:'2',B1:'3',B2:'4'}}); await goTo('A1:C2'); await keys('Alt+Equal'); console.log('4 with empty col selected', await s.raw('A3','B3','C1','C2','C3'))
await s.close(); process.exit(0)
