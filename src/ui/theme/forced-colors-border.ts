/** For filled shapes. In forced-colors mode, browsers remove the background colour but draw this border. */
export const forcedColorsBorder = {borderWidth: 1, borderColor: 'transparent'}
