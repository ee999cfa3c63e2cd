/**
 * Wraps ready-made HTML in a titled box or a table; cells are inserted unchanged and may contain
 * markup.
 */
export const box = (title: string, inside: string, more = '') =>
  `<section class="box" ${more}><h3>${title}</h3>${inside}</section>`

export const table = (head: string[], rows: string[][]) =>
  `<table><tr>${head.map(cell => `<th>${cell}</th>`).join('')}</tr>${rows.map(row => `<tr>${row.map(cell => `<td>${cell}</td>`).join('')}</tr>`).join('')}</table>`
