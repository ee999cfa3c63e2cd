export type EditionName =
  | 'today'
  | 'harbour'
  | 'webview'
  | 'orchard'
  | 'summit'
  | 'bundle'
  | 'lantern'
  | 'leaflet'
  | 'proof'
  | 'weekend'
  | 'money'
  | 'travel'
  | `special-${string}`
