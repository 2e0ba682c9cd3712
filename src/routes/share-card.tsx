export { ShareCardPage as default } from '../sharing/record/ShareCardPage'
