export { PlanPage as default } from '../../planning/PlanPage'
