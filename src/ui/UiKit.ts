// HtmlText, BarCode and MemberCardFace are imported from their own modules: they bring libraries
// that the first screens don't need.
export { BirthMonthField, NO_MONTH, NO_YEAR } from './BirthMonthField';
export { MainButton, SecondaryButton } from './Button';
export { CoachComponent } from './CoachComponent';
export { CodeEntry } from './CodeEntry';
export { FieldLabel } from './FieldLabel';
export { Icon } from './Icon';
export { IconButton } from './IconButton';
export { ImageView } from './ImageView';
export { InputForm } from './InputForm';
export { Line } from './Line';
export { LoadingComponent } from './Loading';
export { EmptyState, LoadState } from './LoadState';
export { NavBar } from './NavBar';
export { NoticeBox } from './NoticeBox';
export { RadioButton } from './RadioButton';
export { SegmentedTabs } from './SegmentedTabs';
export { Sheet, type SheetHandle } from './Sheet';
export { SwitchRow } from './SwitchRow';
export { Text } from './Text';
export { TextField as InputText } from './TextField';
export { Touchable } from './Touchable';
export { useFormState } from './useFormState';
export { ModalCheckBooking } from './dialogs/ModalCheckBooking';
