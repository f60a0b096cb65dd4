import { addressOf, type Bytes, downloadText, runScript, scriptAddress } from './download';
import { SMALL_FILES } from './siteFiles';

export type Tensor = { data: Float32Array; dims: readonly number[] };

/** Runs a model that has one input and one output. */
export type Model = (input: Tensor) => Promise<Tensor>;

type Session = {
  inputNames: readonly string[];
  outputNames: readonly string[];
  run(inputs: Record<string, Tensor>): Promise<Record<string, Tensor>>;
};

/** The parts that this file uses of `window.ort`, the library that runs the models for text recognition. */
type Runtime = {
  env: { wasm: { wasmPaths: { mjs: string }; wasmBinary: Bytes; numThreads: number } };
  Tensor: new (type: 'float32', data: Float32Array, dims: readonly number[]) => Tensor;
  InferenceSession: { create(model: Bytes, options: object): Promise<Session> };
};

/** A small WebAssembly module with vector instructions. Only a browser that supports these instructions accepts it. */
const SIMD_PROBE = '00 61 73 6D 01 00 00 00 01 05 01 60 00 01 7B 03 02 01 00 0A 0A 01 08 00 41 00 FD 0F FD 62 0B';

export function localOcrSupported(): boolean {
  try {
    return WebAssembly.validate(Uint8Array.from(SIMD_PROBE.split(' '), byte => Number.parseInt(byte, 16)));
  } catch {
    return false;
  }
}

/** Writes a module's address into its code, because a copy in memory can't find the module's other files. */
const withOriginalAddress = (source: string, path: string) =>
  source.split('import.meta.url').join(JSON.stringify(addressOf(path)));

/** Starts a new runtime on each call, because a runtime that failed to start never works again. */
export async function loadOrt(wasmBinary: Bytes): Promise<(model: Bytes) => Promise<Model>> {
  const { runtimeLoader, runtimeModule } = SMALL_FILES;
  const [source] = await Promise.all([downloadText(runtimeModule), runScript(runtimeLoader)]).catch(() => {
    throw new Error('识别引擎加载失败，请检查网络后重试');
  });
  const { ort } = window as { ort?: Runtime };
  if (!ort) throw new Error('识别引擎加载失败');

  Object.assign(ort.env.wasm, {
    wasmPaths: { mjs: scriptAddress(withOriginalAddress(source, runtimeModule.path)) },
    wasmBinary,
    numThreads: window.crossOriginIsolated ? Math.min(4, navigator.hardwareConcurrency || 2) : 1,
  });

  return async model => {
    const session = await ort.InferenceSession.create(model, {
      executionProviders: ['wasm'],
      graphOptimizationLevel: 'all',
    });
    return async ({ data, dims }) => {
      const outputs = await session.run({ [session.inputNames[0]!]: new ort.Tensor('float32', data, dims) });
      return outputs[session.outputNames[0]!]!;
    };
  };
}
