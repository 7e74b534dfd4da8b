// Installs the packages when some are missing or aren't as the lock file and patches/ say. Needs nothing but Node.
import {execSync} from 'node:child_process';
import {existsSync, readFileSync} from 'node:fs';

const readPackages = file => (existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')).packages : {});

/** False when packages carry another patch than patches/ holds by now. */
function applyPatches() {
  try {
    execSync('npx --no-install patch-package --error-on-fail', {stdio: 'ignore'});
    return true;
  } catch {
    return false;
  }
}

export function installMissing() {
  const wanted = Object.entries(readPackages('package-lock.json'));
  const installed = readPackages('node_modules/.package-lock.json');
  // Optional packages are those of other systems.
  const missing = wanted.some(
    ([path, {version, optional}]) => path && !optional && installed[path]?.version !== version,
  );
  if (!missing && applyPatches()) return;
  console.log('Installing packages …');
  execSync('npm ci --no-audit --no-fund', {stdio: 'inherit'});
}
