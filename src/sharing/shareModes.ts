export type ShareMode = 'link' | 'poster' | 'card'
export type PlanShareMode = Exclude<ShareMode, 'link'>

// The ways to share that exist so far. Where a list is empty, nothing offers to share.
export const RECIPE_SHARE_MODES: readonly ShareMode[] = ['link', 'poster']
export const PLAN_SHARE_MODES: readonly PlanShareMode[] = ['poster', 'card']
