export { RecipeShareCardPage as default } from '../../sharing/recipe/RecipeShareCardPage'
