export { ModalLayout as default } from '../../frame/ModalLayout'
