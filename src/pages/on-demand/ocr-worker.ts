// Recognises text in pictures. It runs in a worker, which answers the requests of pdf/recognise/recogniser.ts.
import { gunzipSync } from 'fflate'
import * as handlers from 'tesseract.js/src/worker-script/index.js'
import core from 'tesseract.js-core/tesseract-core-simd-lstm.wasm.js'

/** Nothing is fetched or kept: the page hands over all data. */
const nothing = () => Promise.resolve(undefined)

handlers.setAdapter({
  getCore: () => Promise.resolve(core),
  gunzip: gunzipSync,
  readCache: nothing,
  writeCache: nothing,
  deleteCache: nothing,
})
addEventListener('message', ({ data }) => handlers.dispatchHandlers(data, answer => postMessage(answer)))
postMessage('ready')
