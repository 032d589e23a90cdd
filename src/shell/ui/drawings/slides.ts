// Slides and what lies on them: layouts, copies, order, groups.
export const slideDrawings: Record<string, string> = {
  newslide:
    '<path d="M12.5 17H5a2 2 0 0 1-2-2V6a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v5"/><path d="M7 8.5h7" class="o"/><path d="M17.5 14v7M14 17.5h7" class="a"/>',
  dupslide:
    '<rect x="7" y="9" width="14" height="10" rx="2"/><path d="M4.5 15A1.5 1.5 0 0 1 3 13.5V7a2 2 0 0 1 2-2h10.5A1.5 1.5 0 0 1 17 6.5" class="o"/>',
  duplicate:
    '<rect x="3.5" y="3.5" width="11" height="11" rx="2"/><path d="M9.5 17.5v1a2 2 0 0 0 2 2h7a2 2 0 0 0 2-2v-7a2 2 0 0 0-2-2h-1" class="a"/>',
  shapes:
    '<rect x="3" y="9.5" width="11.5" height="11.5" rx="2"/><circle cx="15" cy="9" r="6" fill="var(--bar)" class="a"/>',
  arrange:
    '<path d="M8.5 14.5H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h7.5a2 2 0 0 1 2 2v3.5"/><rect x="8.5" y="8.5" width="12.5" height="12.5" rx="2" class="a"/>',
  connector:
    '<rect x="3" y="3" width="7" height="6" rx="1.2"/><rect x="14" y="15" width="7" height="6" rx="1.2"/><path d="M6.5 9v6.5a2.5 2.5 0 0 0 2.5 2.5h5" class="a"/>',
  hideSlide:
    '<path d="M19 4.5A2 2 0 0 1 21 6.5v9a2 2 0 0 1-1 1.7M15.5 17.5H5a2 2 0 0 1-2-2v-9a2 2 0 0 1 1.6-2M8.5 4.5H16"/><path d="m4 3 16 18" class="a"/>',
  sorter:
    '<rect x="3" y="4.5" width="7.5" height="6" rx="1.2"/><rect x="13.5" y="4.5" width="7.5" height="6" rx="1.2" class="a"/><rect x="3" y="13.5" width="7.5" height="6" rx="1.2" class="o"/><rect x="13.5" y="13.5" width="7.5" height="6" rx="1.2" class="o"/>',
  master:
    '<path d="M6.5 8V6a1.5 1.5 0 0 1 1.5-1.5h11.5A1.5 1.5 0 0 1 21 6v7.5a1.5 1.5 0 0 1-1.5 1.5H18" class="o"/><rect x="3" y="8" width="15" height="11.5" rx="2"/><path d="m10.5 10.8 1 2.1 2.3.3-1.7 1.6.4 2.3-2-1.1-2 1.1.4-2.3-1.7-1.6 2.3-.3z" class="a"/>',
  noMaster:
    '<rect x="3" y="4.5" width="18" height="15" rx="2"/><path d="m9.5 9.5 5 5M14.5 9.5l-5 5" class="a"/>',
}
