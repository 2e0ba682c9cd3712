export { HelpFeedbackScreen as default } from '../settings/support/HelpFeedbackScreen'
