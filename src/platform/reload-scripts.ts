/** On phones, all code is part of the app. */
export async function reloadScripts() {}
