// Inlined into the head of every page by the build, before the style sheet: hides the page until it is ready.
import { startCurtain } from '../shell/start/curtain'

startCurtain()
