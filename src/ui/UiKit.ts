// What every screen draws with. What the app starts with imports from the modules themselves: this file
// would bring all of them. So would HtmlText, BarCode and MemberCardFace bring their libraries.
export { BirthMonthField, NO_MONTH, NO_YEAR } from './BirthMonthField';
export { MainButton, SecondaryButton } from './Button';
export { CoachComponent } from './CoachComponent';
export { CodeEntry, UNSEEN } from './CodeEntry';
export { FieldLabel } from './FieldLabel';
export { Icon, type IconName } from './Icon';
export { IconButton } from './IconButton';
export { ImageView } from './ImageView';
export { InputForm, type InputFormProps } from './InputForm';
export { Line } from './Line';
export { LoadingComponent } from './Loading';
export { EmptyState, LoadState, Retry } from './LoadState';
export { NavBar, type NavBarProps } from './NavBar';
export { NoticeBox } from './NoticeBox';
export { RadioButton } from './RadioButton';
export { SegmentedTabs } from './SegmentedTabs';
export { Sheet, type SheetHandle } from './Sheet';
export { SwitchRow } from './SwitchRow';
export { Text, type TextProps } from './Text';
export { TextField as InputText, type Focusable, type TextFieldProps } from './TextField';
export { Touchable, type TouchableProps } from './Touchable';
export { useFormState, type FormProps } from './useFormState';
export { ModalCheckBooking } from './dialogs/ModalCheckBooking';
