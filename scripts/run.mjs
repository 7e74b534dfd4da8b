import {spawn} from 'node:child_process';

/** Runs a command to its end and answers its exit code with all it printed. */
export function run(command, args, env = {}, folder = '.') {
  return new Promise(resolve => {
    const child = spawn(command, args, {
      cwd: folder,
      env: {...process.env, ...env},
      shell: process.platform === 'win32',
    });
    let output = '';
    child.stdout.on('data', text => (output += text));
    child.stderr.on('data', text => (output += text));
    child.on('close', code => resolve({code: code ?? 1, output}));
  });
}
