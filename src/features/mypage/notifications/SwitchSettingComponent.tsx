import { openTab } from '@/data/destinations';
import { askForNotifications } from '@/platform/localNotifications';
import { SwitchRow } from '@/ui/UiKit';

interface Props {
  text: string;
  isEnabled: boolean;
  setIsEnabled: (value: boolean) => void;
  /** Runs after each change that holds. */
  setDisable: () => void;
}

/** Goes on only while the phone lets the app notify; otherwise the customer is shown the way there. */
export function SwitchSettingComponent({ text, isEnabled, setIsEnabled, setDisable }: Props) {
  const change = async (value: boolean) => {
    if ((await askForNotifications()) || !value) {
      setIsEnabled(value);
      setDisable();
    } else {
      openTab('TopScreen', ['SettingEmailIntentionOff']);
      setIsEnabled(false);
    }
  };
  return <SwitchRow label={text} value={isEnabled} onChange={(value) => void change(value)} />;
}
