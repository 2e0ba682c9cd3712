/** The app's own address for what a share link leads to. */
export { default } from '../recipe/[token]'
