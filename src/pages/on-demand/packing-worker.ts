// Packs large parts of files while the page writes them.
import { startPackingWorker } from '../../shell/zip/packing-worker'

startPackingWorker()
