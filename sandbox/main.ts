/*
 * Starts the sandbox server on the port and host from the environment, then prints its address and
 * the sample logins.
 */
import { Broker } from './broker';
import { CLIENT_KINDS } from './clients/accounts';
import { startSandbox } from './server';

const port = Number(process.env.PORT ?? 8080);
const host = process.env.HOST || '127.0.0.1';
const broker = new Broker();

// The second argument handles a failed start, not an error thrown by `welcome`. Anything but a
// taken port is thrown again.
startSandbox(broker, port, host).then(welcome, (error: NodeJS.ErrnoException & { port?: number }) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${error.port} is taken. Choose another one: PORT=${port + 10} npm start`);
  process.exit(1);
});

function welcome(address: string): void {
  // If a test run has started the sandbox, it gets the address, and ends the sandbox with itself.
  process.send?.(address);
  // Fires when the channel to a parent process closes; started by hand, there is no channel.
  process.on('disconnect', () => process.exit());

  console.log(`\nThe sandbox is running: ${address}\n\nSample clients:`);
  for (const { loginID, password, kind } of broker.clients.all()) {
    console.log(`  ${loginID.padEnd(10)}  ${password}  ${CLIENT_KINDS[kind]}`);
  }
  console.log('\nPress Ctrl+C to stop it.');
}
