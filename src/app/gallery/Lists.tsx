import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { RequestFailedView } from '@/components/common/list/RequestFailedView';
import { useServerList } from '@/components/common/list/useServerList';
import { useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { TYPE } from '@/constants/fonts';
import { baseUrl } from '@/platform/baseUrl';
import { type ConfigReply, configRequest } from '@/services/session/sessionCalls';
import { prepareApp } from '@/services/session/startApp';
import type { ConfigEntry } from '@/utils/appConfig';
import { Choices, Section } from './Section';

const FAULTS = {
  Empty: { kind: 'refusal', infoID: 'EGN004' },
  Refusal: { kind: 'refusal', infoID: 'EGN002', infoMsg: 'The service is closed.' },
  'Status 500': { kind: 'status' },
  'Broken JSON': { kind: 'brokenJSON' },
  Silence: { kind: 'silence' },
  Delay: { kind: 'delay' },
  'Dropped line': { kind: 'drop' },
};

/** The sandbox's switches for this frame, met by the next call. */
function switchOn(fault: object): Promise<unknown> {
  const desk = baseUrl.split('/').at(-1);
  return fetch('/desk/faults', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ ...fault, desk }),
  });
}

export function Lists() {
  const { onFailureResp } = useScreen();
  const [ready, setReady] = useState(false);
  useEffect(() => {
    const show = () => setReady(true);
    void prepareApp({ onReady: show, onUpdate: show, onFailure: onFailureResp });
  }, [onFailureResp]);
  return (
    <>
      <Section title="In place of rows">
        <EmptyView heading="Empty Watchlist" text="Search for a symbol to add it to this watchlist." />
        <RequestFailedView height={0} refresh={() => {}} />
      </Section>
      <Section title="A list from the server">{ready && <ServerSettings />}</Section>
    </>
  );
}

function ServerSettings() {
  const styles = useStyles(sheet);
  const list = useServerList<ConfigReply, ConfigEntry>({
    load: ({ ask }) => ask(configRequest, { message: '0', app: '0' }),
    rows: (reply) => reply.app?.config ?? [],
  });
  const faults = Object.fromEntries(
    Object.entries(FAULTS).map(([label, fault]) => [label, () => void switchOn(fault).then(list.reload)]),
  );
  return (
    <>
      <Choices actions={faults} />
      <View style={styles.list}>
        <FlatList
          data={list.rows}
          keyExtractor={({ key }) => key}
          refreshing={list.refreshing}
          onRefresh={list.refresh}
          ListEmptyComponent={<ListStates list={list} empty={<EmptyView text="No data available" />} />}
          renderItem={({ item }) => (
            <View style={styles.row}>
              <Text numberOfLines={1} style={styles.key}>
                {item.key}
              </Text>
              <Text numberOfLines={1} style={styles.value}>
                {item.value}
              </Text>
            </View>
          )}
        />
      </View>
    </>
  );
}

const sheet = themedStyles((c) => ({
  list: { height: 400, borderWidth: 1, borderRadius: 8, borderColor: c.SEPERATOR_LINE },
  row: { flexDirection: 'row', gap: 16, padding: 12 },
  key: { flex: 1, ...TYPE.smallStrong, color: c.HEADER_TEXT },
  value: { flex: 1, textAlign: 'right', ...TYPE.small, color: c.SUB_TEXT },
}));
