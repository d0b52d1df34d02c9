/** A browser window has neither an orientation lock nor a boot screen. */
export function lockPortrait() {}

export function hideSplash() {}
