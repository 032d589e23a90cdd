// Inlined into the head of every page by the build, before the style sheet: says where the page may connect to, and
// hides it until it is ready.
import { limitConnections } from '../shell/start/connections'
import { startCurtain } from '../shell/start/curtain'

limitConnections()
startCurtain()
