import { serve } from './serve';

/** For Jest: as many stand-ins as it has workers; their ports go to the first line of the output. */
const count = Number(process.argv[2]) || 1;
const options = { now: '2027-01-06T10:02', frozen: true, late: Number(process.env.LATE) };

void Promise.all(Array.from({ length: count }, () => serve(options))).then((servers) => {
  console.log(JSON.stringify(servers.map(({ port }) => port)));
});

// Don't outlive a test run that was killed.
const parent = process.ppid;
setInterval(() => process.ppid !== parent && process.exit(), 2000);
