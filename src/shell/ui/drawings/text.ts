// Formatting and structure of text: colours, lists, notes, pictures in the text, paragraphs.
export const textDrawings: Record<string, string> = {
  brush:
    '<rect x="4" y="3" width="13" height="6" rx="1.5"/><path d="M17 6h3v6h-9v3"/><path class="a" d="M9.5 15h3v6h-3z"/>',
  color: '<path d="M6 18 12 4l6 14M8.2 13h7.6"/>',
  highlight:
    '<path d="m8 11 7.5-7.5 5 5L13 16z"/><path d="m8 11-2.5 5 2.5 2.5 5-2.5"/><path d="M5.5 16 3 20h4l1-1.5"/>',
  fill: '<path d="m11 4.5 7.5 7.5-7 7a1.5 1.5 0 0 1-2.1 0l-5.4-5.4a1.5 1.5 0 0 1 0-2.1zM8.5 3l4 4M4 12h14.5"/><path class="a f" d="M19.5 15c1 1.4 1.5 2.3 1.5 3.1a1.5 1.5 0 0 1-3 0c0-.8.5-1.7 1.5-3.1z"/>',
  clear: '<path d="M3 17 8.5 4 14 17M5.2 12.5h6.6"/><path class="d" d="m15.5 15.5 5 5m0-5-5 5"/>',
  ul: '<path d="M9 5.5h12M9 12h12M9 18.5h12"/><path class="a f" d="M3 5.5a1.5 1.5 0 1 0 3 0 1.5 1.5 0 0 0-3 0zM3 12a1.5 1.5 0 1 0 3 0 1.5 1.5 0 0 0-3 0zM3 18.5a1.5 1.5 0 1 0 3 0 1.5 1.5 0 0 0-3 0z"/>',
  ol: '<path d="M10 6h11M10 12h11M10 18h11"/><path class="a" d="M3.5 5 5 4v5.5M3.3 15.7c1.2-2 3.4-.6 2.4 1.2L3.3 20.5h3"/>',
  outdent: '<path d="M3 4.5h18M11.5 9.5H21M11.5 14.5H21M3 19.5h18"/><path class="a" d="M7 9.5 4 12l3 2.5"/>',
  indent: '<path d="M3 4.5h18M11.5 9.5H21M11.5 14.5H21M3 19.5h18"/><path class="a" d="M4 9.5 7 12l-3 2.5"/>',
  para: '<path d="M19 4H9.5a4.5 4.5 0 0 0 0 9H12M12 4v16M16.5 4v16"/>',
  alignL: '<path d="M3 4.5h18M3 9.5h11M3 14.5h18M3 19.5h11"/>',
  alignC: '<path d="M3 4.5h18M6.5 9.5h11M3 14.5h18M6.5 19.5h11"/>',
  alignR: '<path d="M3 4.5h18M10 9.5h11M3 14.5h18M10 19.5h11"/>',
  alignJ: '<path d="M3 4.5h18M3 9.5h18M3 14.5h18M3 19.5h18"/>',
  spacing:
    '<path d="M11.5 5H21M11.5 12H21M11.5 19H21"/><path class="a" d="M5.5 4v16M3 6.5 5.5 4 8 6.5M3 17.5 5.5 20 8 17.5"/>',
}
