// The slide show: how it starts, and the speaker's tools.
export const slideShowDrawings: Record<string, string> = {
  playCur:
    '<rect x="3" y="4.5" width="18" height="15" rx="2"/><path d="M10 8.7v6.6a.5.5 0 0 0 .8.4l4.8-3.3a.5.5 0 0 0 0-.8l-4.8-3.3a.5.5 0 0 0-.8.4z" class="f"/>',
  presenter:
    '<rect x="3" y="4" width="18" height="11.5" rx="2"/><path d="M12 15.5V20M8.5 20h7" class="o"/><path d="M6.5 8h5M6.5 11h3.5" class="o"/><circle cx="16" cy="9.7" r="2.2" class="a"/>',
  laser: '<circle cx="12" cy="12" r="8.5" class="o"/><circle cx="12" cy="12" r="3.5" class="f"/>',
  slideGrid:
    '<rect x="3.5" y="3.5" width="7" height="7" rx="1.2"/><rect x="13.5" y="3.5" width="7" height="7" rx="1.2"/><rect x="3.5" y="13.5" width="7" height="7" rx="1.2"/><rect x="13.5" y="13.5" width="7" height="7" rx="1.2"/>',
  blackScreen: '<rect x="3" y="5.5" width="18" height="13" rx="2" class="f"/>',
  endShow: '<path d="m5.5 5.5 13 13M18.5 5.5l-13 13"/>',
  pause: '<path d="M8.5 5v14M15.5 5v14"/>',
}
