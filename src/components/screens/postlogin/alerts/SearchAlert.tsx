import { screen } from '@/components/common/screen/screen';
import { SymbolPicker } from '@/components/common/symbolSearch/SymbolPicker';
import { openAlertForm } from '@/services/openAlertForm';
import { ALERT_RECENTS } from './alertRecents';

/** Finds the symbol for a new alert. It stays below the form, so that the next alert can follow. */
function SearchAlert() {
  return <SymbolPicker recents={ALERT_RECENTS} onPick={openAlertForm} />;
}

export const SearchAlertScreen = screen(SearchAlert);
