/*
 * Opens the picker with the specialty stored in the preferences and writes the result back there.
 * Finishing and clearing both go through leaveWith, which leaves the screen first and then stores
 * the four fields together.
 */
import { Screen, tellIfUnsaved } from '#/core/controls';
import { goBackOrHome } from '#/core/navigation/goBackOrHome';
import { usePrefs } from '#/core/store/StoreProvider';
import { NO_CHOICE, type SpecialtyChoice } from './choice';
import { SpecialtyPicker } from './SpecialtyPicker';

const AFTER_CLOSING_MS = 0;

export function SpecialtyScreen() {
  const { prefs, setPrefs } = usePrefs();

  // Clearing passes NO_CHOICE and still sets specAsked, so an empty answer counts as an answer.
  // The subspecialties are copied because the choice holds them as a readonly list.
  const leaveWith = ({ specialty, dept, subs, title }: SpecialtyChoice) => {
    const saveAndRedrawScreensBelow = () =>
      tellIfUnsaved(setPrefs({ specAsked: true, specialty, specDept: dept, specSubs: [...subs], specTitle: title }));
    // Closes this screen before the choice is saved. Saving redraws all screens below, which would delay the closing.
    goBackOrHome();
    setTimeout(saveAndRedrawScreensBelow, AFTER_CLOSING_MS);
  };

  return (
    <Screen title="我的专业（可选）">
      <SpecialtyPicker
        initial={{ specialty: prefs.specialty, dept: prefs.specDept, subs: prefs.specSubs, title: prefs.specTitle }}
        onDone={leaveWith}
        onClear={() => leaveWith(NO_CHOICE)}
      />
    </Screen>
  );
}
