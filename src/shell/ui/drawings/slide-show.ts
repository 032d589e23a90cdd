// The slide show: how it starts, and the speaker's tools.
export const slideShowDrawings: Record<string, string> = {
  play: '<path d="M7.5 5.2v13.6a.7.7 0 0 0 1.1.6l10.3-6.8a.7.7 0 0 0 0-1.2L8.6 4.6a.7.7 0 0 0-1.1.6z" class="f"/>',
  playCur:
    '<rect x="3" y="4.5" width="18" height="15" rx="2"/><path d="M10 8.7v6.6a.5.5 0 0 0 .8.4l4.8-3.3a.5.5 0 0 0 0-.8l-4.8-3.3a.5.5 0 0 0-.8.4z" class="f"/>',
  presenter:
    '<rect x="3" y="4" width="18" height="11.5" rx="2"/><path d="M12 15.5V20M8.5 20h7" class="o"/><path d="M6.5 8h5M6.5 11h3.5" class="o"/><circle cx="16" cy="9.7" r="2.2" class="a"/>',
  laser: '<circle cx="12" cy="12" r="8.5" class="o"/><circle cx="12" cy="12" r="3.5" class="f"/>',
  eraser:
    '<path d="m13.5 4.5 6 6a1.5 1.5 0 0 1 0 2.1L12 20H8.5l-4.6-4.6a1.5 1.5 0 0 1 0-2.1l7.5-8.8a1.5 1.5 0 0 1 2.1 0zM8 8.5l8 8M12 20h9"/>',
  slideGrid:
    '<rect x="3.5" y="3.5" width="7" height="7" rx="1.2"/><rect x="13.5" y="3.5" width="7" height="7" rx="1.2"/><rect x="3.5" y="13.5" width="7" height="7" rx="1.2"/><rect x="13.5" y="13.5" width="7" height="7" rx="1.2"/>',
  blackScreen: '<rect x="3" y="5.5" width="18" height="13" rx="2" class="f"/>',
  endShow: '<path d="m5.5 5.5 13 13M18.5 5.5l-13 13"/>',
  pause: '<path d="M8.5 5v14M15.5 5v14"/>',
  restart: '<path d="M4.5 12.5A7.7 7.7 0 1 0 7 6.5L4.5 9"/><path d="M4.5 4v5h5"/>',
}
