export type ShareMode = 'poster' | 'card'

// The ways to share whose screens exist: none so far. Where a list is empty, nothing offers to share.
export const RECIPE_SHARE_MODES: readonly ShareMode[] = []
export const PLAN_SHARE_MODES: readonly ShareMode[] = []
