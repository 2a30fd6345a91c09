export { Gallery } from './Gallery';
export { samples } from './samples';
