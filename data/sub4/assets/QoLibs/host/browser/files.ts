import { ErrorCode, getSystemError } from '../../core/CustomError';
import type { HostFiles } from '../HostApi';
import { answer, refuse } from './answering';
import { Shelf } from './Shelf';

const shelf = new Shelf('qo_file_paths', 'qo_file:');

/** Text files kept in `deviceStore` by path. Folders are only path prefixes. */
export const browserFiles: HostFiles = {
  mkdir: (options) => answer(options, undefined),
  readdir(options) {
    const folder = `${options.dirPath}/`;
    const names = shelf.keys.filter((path) => path.startsWith(folder)).map((path) => path.slice(folder.length));
    answer(options, { files: [...new Set(names.map((name) => name.split('/')[0]))] });
  },
  writeFile(options) {
    if (shelf.write(options.filePath, options.data)) answer(options, undefined);
    else refuse(options, getSystemError(ErrorCode.STORE_FULL));
  },
  readFileSync(path) {
    const text = shelf.read(path);
    if (text === null) throw new Error(`No such file: ${path}`);
    return text;
  },
  unlinkSync: (path) => shelf.remove(path),
};
