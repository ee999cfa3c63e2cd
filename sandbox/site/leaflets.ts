/** A weekly leaflet of a shop. */
export interface Leaflet {
  key: string
  shop: string
  line: string
  /** Colours of the leaflet's background and text. */
  colors: [paper: string, ink: string]
  regions: string[]
  offers: [what: string, price: string, note: string][]
}

export const leaflets: Leaflet[] = [
  {
    key: 'ropewalk',
    shop: 'Ropewalk Grocers',
    line: 'Everything for soup',
    colors: ['#f4c542', '#2b2410'],
    regions: ['national', 'harbour'],
    offers: [
      ['Leeks, muddy', '1.20', 'a bundle'],
      ['Leeks, washed', '1.90', 'a bundle'],
      ['Barley from the Wenlow', '2.40', 'a kilo'],
      ['A ladle', '4.50', 'to keep'],
      ['Yesterday’s bread', '0.60', 'a loaf'],
      ['Good advice', '0.00', 'at the till'],
    ],
  },
  {
    key: 'lamp-cupboard',
    shop: 'The Lamp Cupboard',
    line: 'It gets dark at four',
    colors: ['#1f3a5f', '#ffe9a8'],
    regions: ['national'],
    offers: [
      ['Reading lamp “Odile”', '39.00', 'with a switch'],
      ['Bulb, warm', '3.20', 'a pair'],
      ['Bulb, warmer', '3.40', 'a pair'],
      ['Wick for grandmothers', '1.10', 'a metre'],
    ],
  },
  {
    key: 'boot-brothers',
    shop: 'Boot & Brother',
    line: 'Both feet for one price',
    colors: ['#b5452f', '#fff4e6'],
    regions: ['national'],
    offers: [
      ['Walking boots', '84.00', 'left and right'],
      ['Laces', '2.00', 'very long'],
      ['New heels', '11.00', 'while you wait'],
      ['A boot horn', '0.00', 'with any boots'],
    ],
  },
  {
    key: 'chandler',
    shop: 'Quay Four Chandlery',
    line: 'Rope by the arm',
    colors: ['#0f6b6b', '#eafaf5'],
    regions: ['harbour'],
    offers: [
      ['Rope, tarred', '1.80', 'an arm'],
      ['Oilskin, yellow', '56.00', 'all sizes but one'],
      ['Cleat', '7.50', 'brass'],
      ['Bell, ship’s', '48.00', 'please don’t ring it'],
    ],
  },
  {
    key: 'herring',
    shop: 'Marta’s Herring',
    line: 'Caught on Tuesday, gone by noon',
    colors: ['#dfe8ef', '#1b2f47'],
    regions: ['harbour'],
    offers: [
      ['Herring, smoked', '2.10', 'each'],
      ['Herring, proud', '2.30', 'each'],
      ['Lemon', '0.50', 'for either'],
      ['Newspaper to wrap it', '0.00', 'yesterday’s'],
    ],
  },
  {
    key: 'kettle',
    shop: 'House of Kettles',
    line: 'One of them is on',
    colors: ['#e7e0f2', '#3d2466'],
    regions: ['national', 'harbour'],
    offers: [
      ['Kettle, whistling', '24.00', 'in C'],
      ['Kettle, silent', '29.00', 'for early risers'],
      ['Tea, black', '3.60', 'a tin'],
      ['Tea, blacker', '3.60', 'a tin'],
    ],
  },
]
