export { PlanSharePosterPage as default } from '../../sharing/posters/PlanSharePosterPage'
