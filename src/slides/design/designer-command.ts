/*
 * Offers the theme designer as a command and imports its module when the command is run.
 */
import type { CommandTable } from '../stage/commands'

export const designerCommand: CommandTable = {
  themeDesigner: {
    label: 'Mavzu konstruktori...',
    short: 'Mavzu\nkonstruktori',
    tip: 'Oʻz ranglaringiz va shriftlaringiz bilan mavzu',
    icon: 'palette',
    run: async stage => (await import('./theme-designer')).designTheme(stage),
  },
}
