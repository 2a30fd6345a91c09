// Each worker talks to a stand-in backend of its own.
const ports = JSON.parse(process.env.STAND_IN_PORTS ?? '[]');
const port = ports[(Number(process.env.JEST_WORKER_ID ?? 1) - 1) % (ports.length || 1)] ?? 9;
process.env.STAND_IN_PORT = String(port);
process.env.EXPO_PUBLIC_API_HOST = `http://localhost:${port}`;
