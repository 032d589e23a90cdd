// Inlined into the head of every page by the build, before the style sheet: hides the page until it is ready, and asks for its
// texts where it isn't in Uzbek.
import { startCurtain } from '../shell/start/curtain'
import { askForTexts } from '../shell/texts/texts-script'

startCurtain()
askForTexts()
