/** The alphabets that texts can be turned into: Cyrillic, Latin, the new one, and from that back to Latin. */
export type Target = 'cyr' | 'lat' | 'new' | 'old'
