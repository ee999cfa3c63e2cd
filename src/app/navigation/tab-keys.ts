/** Only needed on the web. On phones the operating system moves the focus between tabs. */
export const tabKeys = {}
