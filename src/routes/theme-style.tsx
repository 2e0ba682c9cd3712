export { ThemeStylePage as default } from '../settings/themeStyle/ThemeStylePage'
