// Which build this is. The build writes the constant in: "web" for the suite served as a web site, "app"
// for the one that comes with a shell or runs from a folder.
declare const __CHANNEL__: 'app' | 'web'

export const CHANNEL: 'app' | 'web' = __CHANNEL__
export const WEB_BUILD = CHANNEL === 'web'
