export type ShareMode = 'link' | 'poster' | 'card'
export type PlanShareMode = Exclude<ShareMode, 'link'>

// In the order of the menus.
export const RECIPE_SHARE_MODES: readonly ShareMode[] = ['link', 'poster', 'card']
export const PLAN_SHARE_MODES: readonly PlanShareMode[] = ['poster', 'card']
