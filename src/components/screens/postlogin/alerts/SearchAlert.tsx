import { screen } from '@/components/common/screen/screen';
import { SymbolPicker } from '@/components/common/symbolSearch/SymbolPicker';
import { openAlertForm } from '@/services/openAlertForm';
import { ALERT_RECENTS } from './alertRecents';

/** Picks the symbol for a new alert. Stays open below the form, so that the client can add another one. */
function SearchAlert() {
  return <SymbolPicker recents={ALERT_RECENTS} onPick={openAlertForm} />;
}

export const SearchAlertScreen = screen(SearchAlert);
