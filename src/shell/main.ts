import 'expo-router/entry'
// The system also starts the app without a screen, to back up. Nothing of the routes is loaded then.
import '../backup/cloud/backgroundBackup'
import { subscribeMatchingBackup } from '../backup/matchingBackup'
import { rememberBackupForInvites } from '../invites/backedUpPictures/rememberBackup'

subscribeMatchingBackup(rememberBackupForInvites)
