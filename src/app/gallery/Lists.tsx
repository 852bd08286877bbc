import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { FlatList } from '@/components/common/base/FlatList';
import { Text } from '@/components/common/base/Text';
import { EmptyView } from '@/components/common/list/EmptyView';
import { ListStates } from '@/components/common/list/ListStates';
import { RequestFailedView } from '@/components/common/list/RequestFailedView';
import { usePaging } from '@/components/common/list/usePaging';
import { useServerList } from '@/components/common/list/useServerList';
import { useScreen } from '@/components/common/screen/useScreen';
import { themedStyles, useStyles } from '@/components/common/theme/themedStyles';
import { baseUrl } from '@/platform/baseUrl';
import type { Load } from '@/services/api/DataLoader';
import { type ConfigReply, configRequest } from '@/services/session/sessionCalls';
import { prepareApp } from '@/services/session/startApp';
import type { ConfigEntry } from '@/utils/appConfig';
import { TYPE } from '@/utils/fonts';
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

/** Makes the next call of this app fail, by the sandbox's desk. */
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
      <Section title="A list in pages">{ready && <Pages />}</Section>
      <Section title="An error in drawing">
        <Breakable />
      </Section>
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

const PAGE_SIZE = 3;
const LAST_PAGE = 10;

/** The rows are invented. The call is only there to take time, and to fail. */
function Pages() {
  const styles = useStyles(sheet);
  const askFor = (page: number, { ask }: Load) =>
    ask(configRequest, { message: '0', app: '0' }).then(() => page);
  const [begun, setBegun] = useState(false);
  const list = useServerList({
    paused: !begun,
    load: (load) => askFor(1, load),
    nextPage: (page, load) => (page < LAST_PAGE ? askFor(page + 1, load) : undefined),
    rows: (page) => Array.from({ length: PAGE_SIZE }, (_, row) => `Page ${page}, row ${row + 1}`),
  });
  const paging = usePaging(list);
  if (!begun) return <Choices actions={{ 'Show pages': () => setBegun(true) }} />;
  return (
    <View style={styles.list}>
      <FlatList
        data={list.rows}
        {...paging}
        renderItem={({ item }) => <Text style={[styles.row, styles.key]}>{item}</Text>}
      />
    </View>
  );
}

function Breakable() {
  const [broken, setBroken] = useState(false);
  if (broken) throw new Error('Broken on purpose');
  return <Choices actions={{ 'Break this screen': () => setBroken(true) }} />;
}

const sheet = themedStyles((c) => ({
  list: { height: 400, borderWidth: 1, borderRadius: 8, borderColor: c.SEPERATOR_LINE },
  row: { flexDirection: 'row', gap: 16, padding: 12 },
  key: { flex: 1, ...TYPE.smallStrong, color: c.HEADER_TEXT },
  value: { flex: 1, textAlign: 'right', ...TYPE.small, color: c.SUB_TEXT },
}));
