// Tools for what lies on a slide: its text, lines, pictures and films.
export const slideToolDrawings: Record<string, string> = {
  autofit:
    '<path d="M8 3.5H5.5a2 2 0 0 0-2 2V8M16 3.5h2.5a2 2 0 0 1 2 2V8M8 20.5H5.5a2 2 0 0 1-2-2V16M16 20.5h2.5a2 2 0 0 0 2-2V16"/><path d="m8.5 16 3.5-8.5 3.5 8.5M9.7 13.2h4.6" class="a"/>',
  lineW:
    '<path d="M3.5 5.5h17" class="t"/><path d="M3.5 11h17"/><path d="M5 18h14" stroke-width="4" class="a"/>',
  dash: '<path d="M3.5 6.5h17" class="o"/><path d="M3.5 12h4.5M9.8 12h4.5M16 12h4.5" class="a"/><path d="M4 17.5h.01M8 17.5h.01M12 17.5h.01M16 17.5h.01M20 17.5h.01" class="w"/>',
  arrowEnds: '<path d="M4.5 12h15"/><path d="m8 7.5-4.5 4.5L8 16.5M16 7.5l4.5 4.5-4.5 4.5" class="a"/>',
  alpha:
    '<circle cx="12" cy="12" r="8.5"/><path d="M12 3.5v17" class="o"/><path d="M12 7h6M12 10.3h8M12 13.6h8M12 17h6" class="a"/>',
  objLeft: '<path class="a" d="M4 3v18"/><path d="M7 6h12v4H7zM7 14h7v4H7z"/>',
  objCenter: '<path d="M6 6h12v4H6zM8.5 14h7v4h-7z"/><path class="a" d="M12 3v3M12 10v4M12 18v3"/>',
  objRight: '<path class="a" d="M20 3v18"/><path d="M5 6h12v4H5zM10 14h7v4h-7z"/>',
  objTop: '<path class="a" d="M3 4h18"/><path d="M6 7h4v12H6zM14 7h4v7h-4z"/>',
  objMiddle: '<path d="M6 6h4v12H6zM14 8.5h4v7h-4z"/><path class="a" d="M3 12h3M10 12h4M18 12h3"/>',
  objBottom: '<path class="a" d="M3 20h18"/><path d="M6 5h4v12H6zM14 10h4v7h-4z"/>',
  objSlideAcross:
    '<rect class="o" x="3" y="5" width="18" height="14" rx="1"/><path d="M9 9.5h6v5H9z"/><path class="a" d="M12 3v4M12 17v4"/>',
  objSlideDown:
    '<rect class="o" x="3" y="5" width="18" height="14" rx="1"/><path d="M9 9.5h6v5H9z"/><path class="a" d="M1.5 12h4M18.5 12h4"/>',
  objSpreadAcross: '<path class="a" d="M3.5 4v16M20.5 4v16"/><path d="M9.5 7h5v10h-5z"/>',
  objSpreadDown: '<path class="a" d="M4 3.5h16M4 20.5h16"/><path d="M7 9.5h10v5H7z"/>',
  objSameWidth:
    '<path d="M5 4h14v4H5zM5 16h14v4H5z"/><path class="a" d="M5 12h14M7.5 10 5 12l2.5 2M16.5 10l2.5 2-2.5 2"/>',
  objSameHeight:
    '<path d="M4 5h4v14H4zM16 5h4v14h-4z"/><path class="a" d="M12 5v14M10 7.5 12 5l2 2.5M10 16.5l2 2.5 2-2.5"/>',
  crop: '<path d="M7 3v12a2 2 0 0 0 2 2h12"/><path d="M3 7h12a2 2 0 0 1 2 2v12" class="a"/>',
  slidenum:
    '<rect x="3" y="4.5" width="18" height="15" rx="2"/><path d="m10 8.5-1.2 7M15.2 8.5l-1.2 7M7.8 10.7h8.6M7.4 13.4H16" class="a"/>',
  slideSize:
    '<rect x="3" y="6" width="18" height="12" rx="2"/><path d="M7 12h10M9.3 9.7 7 12l2.3 2.3M14.7 9.7 17 12l-2.3 2.3" class="a"/>',
}
