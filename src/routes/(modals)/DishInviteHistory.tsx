export { DishInviteHistoryPage as default } from '../../invites/history/DishInviteHistoryPage'
