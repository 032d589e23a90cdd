/*
 * Opens the built spreadsheet page in headless Chromium and returns helpers to drive and inspect
 * it. Input goes through the real keyboard and the name box, while results are read from the view
 * object that the page puts on globalThis. The caller must call close, which ends the browser and
 * then the server.
 */
import { chromium } from 'playwright-core'
import { serve } from '/work/h/frame/tools/serve.js'
export async function openSheet(wb, opts={}) {
  const server = await serve('/work/h/frame/dist')
  const b = await chromium.launch({executablePath:'/usr/bin/chromium'})
  const c = await b.newContext({viewport:{width:1280,height:760}})
  // Runs before the page's own scripts, so the language is already set when they start.
  await c.addInitScript(()=>localStorage.setItem('kelvara.lang','uz'))
  const p = await c.newPage()
  p.on('pageerror',e=>console.log('ERR',e.stack)); p.on('console',m=>m.type()==='error'&&console.log('console',m.text()))
  await p.goto(new URL('sheet.html?new=1',server.address).href)
  await p.waitForFunction(()=>globalThis.KelvaraSheetView?.ready)
  // Takes one sheet or an array; a plain string such as A1: '5' becomes { v: '5' }.
  const load = async cells => p.evaluate(given=>{const v=globalThis.KelvaraSheetView; const sheets=[given].flat().map((s,i)=>({name:'Varaq'+(i+1),...s,cells:Object.fromEntries(Object.entries(s.cells??{}).map(([k,x])=>[k,typeof x==='string'?{v:x}:x]))})); v.loadWb({sheets,active:0})},cells)
  if(wb) await load(wb)
  await p.waitForTimeout(200)
  // Text in double quotes is typed, anything else pressed: '"Enter"' types five letters, 'Enter'
  // hits the key.
  const keys=async(...ks)=>{for(const k of ks){const t=/^"(.*)"$/s.exec(k)?.[1]; t===undefined?await p.keyboard.press(k):await p.keyboard.type(t)}}
  const goTo=async a=>{await p.fill('#nameBox',a); await p.press('#nameBox','Enter')}
  const texts=async(...as)=>p.evaluate(as=>as.map(a=>globalThis.KelvaraSheetView.text(a)),as)
  const raw=async(...as)=>p.evaluate(as=>{const v=globalThis.KelvaraSheetView; return as.map(a=>v.wb.sheets[v.cur].cells[a])},as)
  const sel=async()=>p.evaluate(()=>{const {sel,act}=globalThis.KelvaraSheetView; return JSON.stringify({sel,act})})
  const box=async s=>p.locator(s).first().boundingBox()
  return {p,keys,goTo,texts,raw,sel,load,box,close:async()=>{await b.close(); server.close()}}
}
