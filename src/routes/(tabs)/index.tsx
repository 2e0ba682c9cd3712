export { RecipesPage as default } from '../../recipes/RecipesPage'
