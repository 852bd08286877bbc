export { Backdrop } from './Backdrop';
export type { IconName } from './glyphs';
export { Icon } from './Icon';
export { Picture } from './Picture';
export type { PictureName } from './pictures';
