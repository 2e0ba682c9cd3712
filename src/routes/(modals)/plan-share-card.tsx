export { PlanShareCardPage as default } from '../../sharing/plan/PlanShareCardPage'
