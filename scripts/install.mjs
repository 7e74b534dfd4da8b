// Installs the packages when some are missing or of another version than the lock file says. Needs nothing but Node.
import {execSync} from 'node:child_process';
import {existsSync, readFileSync} from 'node:fs';

const readPackages = file => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});

export function installMissing() {
  const wanted = Object.entries(readPackages('package-lock.json'));
  const installed = readPackages('node_modules/.package-lock.json');
  // Optional packages are those of other systems.
  const missing = wanted.some(
    ([path, {version, optional}]) => path && !optional && installed[path]?.version !== version,
  );
  if (!missing) return;
  console.log('Installing packages …');
  execSync('npm ci --no-audit --no-fund', {stdio: 'inherit'});
}
