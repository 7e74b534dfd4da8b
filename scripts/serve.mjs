// Serves a folder on a free port of this machine: node scripts/serve.mjs dist/web. With "packed" behind it as the web does.
import {createReadStream, existsSync, statSync} from 'node:fs';
import {createServer} from 'node:http';
import {extname, join, normalize, sep} from 'node:path';
import {createGzip} from 'node:zlib';

const TYPES = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.mjs': 'text/javascript',
  '.css': 'text/css',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.otf': 'font/otf',
  '.ico': 'image/x-icon',
};

const [folder = 'dist/web', packed] = process.argv.slice(2);
const server = createServer((request, response) => {
  const path = normalize(decodeURIComponent(new URL(request.url, 'http://localhost').pathname));
  const wanted = join(folder, path);
  const file =
    wanted.startsWith(join(folder, sep)) && existsSync(wanted) && statSync(wanted).isFile()
      ? wanted
      : join(folder, 'index.html');
  const content = createReadStream(file);
  const type = {'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream'};
  response.writeHead(200, packed ? {...type, 'Content-Encoding': 'gzip'} : type);
  (packed ? content.pipe(createGzip()) : content).pipe(response);
}).listen(0, '127.0.0.1', () => console.log(`http://localhost:${server.address().port}`));
