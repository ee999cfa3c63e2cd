/** The arrow keys only move between tabs on the web. On phones, the operating system moves the focus. */
export const tabKeys = {}
