/** A phone has all code that it will ever ask for. */
export async function fetchFreshCode() {}
