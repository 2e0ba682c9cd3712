export { RecipePdfExportScreen as default } from '../export/screen/RecipePdfExportScreen'
