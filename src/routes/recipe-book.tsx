export { RecipeBookScreen as default } from '../recipeBook/RecipeBookScreen'
