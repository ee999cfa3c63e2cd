/** Does nothing on phones, where all code is part of the installed app. */
export async function reloadScripts() {}
