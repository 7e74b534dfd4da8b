// Serves a folder on this machine: node scripts/serve.mjs dist/web 4173
import {createReadStream, existsSync, statSync} from 'node:fs';
import {createServer} from 'node:http';
import {extname, join, normalize, sep} from 'node:path';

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

const [folder = 'dist/web', port = '4173'] = process.argv.slice(2);
createServer((request, response) => {
  const path = normalize(decodeURIComponent(new URL(request.url, 'http://localhost').pathname));
  const wanted = join(folder, path);
  const file =
    wanted.startsWith(join(folder, sep)) && existsSync(wanted) && statSync(wanted).isFile()
      ? wanted
      : join(folder, 'index.html');
  response.writeHead(200, {'Content-Type': TYPES[extname(file)] ?? 'application/octet-stream'});
  createReadStream(file).pipe(response);
}).listen(Number(port), '127.0.0.1');
