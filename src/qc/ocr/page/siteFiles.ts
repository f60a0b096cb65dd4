export const BASE = '/ocr';

/** A file under `BASE`. Only files with the right hash are used, because their code can see the doctor's session. */
export type SiteFile = { path: string; sha256: string };

/** Large files for the text recognition, which the page stores. If you change a file, change `ASSET_VER`, too. */
export const ASSETS = {
  wasm: {
    path: '/ort/ort-wasm-simd-threaded.wasm',
    size: 11246032,
    sha256: '207d02be4591c156b0a98f024f3d58005b5b04c92274d759fb390338c63559ea',
  },
  det: {
    path: '/ch_PP-OCRv4_det_infer.onnx',
    size: 4745517,
    sha256: '30a86f5731181461d08021402766601e4302a9b9b9666be8aff402696339cdff',
  },
  rec: {
    path: '/ch_PP-OCRv4_rec_infer.onnx',
    size: 10822323,
    sha256: '06b3e6af6c59a1ba5d53790ed8c2e4b2de389870b6cf5a97f349f3412cb269c0',
  },
};

export const ASSET_VER = 'ppocrv4-ort1';

/** Small files for the text recognition. The page doesn't store them itself: the browser's cache is enough. */
export const SMALL_FILES = {
  runtimeLoader: {
    path: '/ort/ort.wasm.min.js',
    sha256: 'e66568724f8848e57cc2a56e4bea3a5b86ce3ff81b2da11eac8ed7ab02b27bd4',
  },
  runtimeModule: {
    path: '/ort/ort-wasm-simd-threaded.mjs',
    sha256: '745eb7c0ce6f18a6aa521971b2877babc7ffb27eecb58ab3bc6e5ef4692672e8',
  },
  dictionary: {
    path: '/ppocr_keys_v1.txt',
    sha256: '28b2362ad4ab2dc38769aa72feb535e3a9ddb3fd2a7585a05920e6393b1dc7f7',
  },
  fallbackLoader: {
    path: '/tesseract.min.js',
    sha256: '000c27d9cd0def655f77b36c72a389c0ab13793aa31cb4d7aab56d09c0afbc7e',
  },
  fallbackWorker: {
    path: '/worker.min.js',
    sha256: '576b7df7e3393e137e51849357c9adb53fe7ac1bb69bfa06cf3d61520f182c6d',
  },
};

/** The reserve program for text recognition. `simd` is for browsers with vector instructions, `plain` for others. */
export const FALLBACK_CORES = {
  simd: {
    path: '/core/tesseract-core-simd-lstm.wasm.js',
    sha256: 'c58b46a4c796c0b8afccf77591d5b875b6896b45d402bbce8caa6f5362447b38',
  },
  plain: {
    path: '/core/tesseract-core-lstm.wasm.js',
    sha256: 'eef5f8b2f8e20e150680b20adaec4a60babafee3adbe8a94583c81fee46e8680',
  },
};

export const FALLBACK_LANGUAGES = [
  { path: '/lang/chi_sim.traineddata.gz', sha256: 'b8a23f10c7de500891eb458a8adc9cc58ab7f242f08b7d149f5e9aea4ad5db7c' },
  { path: '/lang/eng.traineddata.gz', sha256: '45b4cb346724ac1774f1c36f42f182b887bcdb28ebe63e6fff90ac41f3fcff91' },
];
