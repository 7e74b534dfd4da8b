/** Each map of a venue has a name for either provider. */
export const venueScreens = {
  show: {mapbox: 'MapBox_ShowEventMap', amap: 'ShowEventMap'},
  edit: {mapbox: 'MapBox_EditEventMap', amap: 'EditEventMap'},
} as const;
