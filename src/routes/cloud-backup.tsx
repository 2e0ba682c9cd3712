export { CloudBackupPage as default } from '../backup/screen/CloudBackupPage'
