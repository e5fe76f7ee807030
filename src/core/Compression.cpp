/*
 * Packs bytes as gzip with zlib, and wraps that in Base64 for text. Compress needs one call, as
 * its largest output size is known beforehand; Decompress works block by block, as its size is
 * not. The two string methods build on these, and failures end in std::runtime_error.
 */
#include "core/Compression.h"
#include <nettle/base64.h>
#include <stdexcept>
#include <zlib.h>

// Adding 16 to the window bits makes zlib write and expect a gzip header and trailer instead of
// its own.
static constexpr int Gzip = 16 + MAX_WBITS;

static void check(int result) {
    if (result != Z_OK) throw std::runtime_error(zError(result));
}

static void feed(z_stream& stream, const std::string& data) {
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(data.data()));
    stream.avail_in = uInt(data.size());
}

std::string Compression::Compress(const std::string& data) {
    z_stream stream{};
    check(deflateInit2(&stream, Z_DEFAULT_COMPRESSION, Z_DEFLATED, Gzip, 8, Z_DEFAULT_STRATEGY));
    // deflateBound needs the initialised stream. With this much room a single deflate with
    // Z_FINISH can take everything.
    std::string out(deflateBound(&stream, data.size()), 0);
    feed(stream, data);
    stream.next_out = reinterpret_cast<Bytef*>(out.data());
    stream.avail_out = uInt(out.size());
    int result = deflate(&stream, Z_FINISH);
    out.resize(stream.total_out);
    deflateEnd(&stream);
    // Thrown only after deflateEnd, so that the stream's memory is released on failure too.
    if (result != Z_STREAM_END) throw std::runtime_error("cannot compress");
    return out;
}

std::string Compression::Decompress(const std::string& data) {
    z_stream stream{};
    check(inflateInit2(&stream, Gzip));
    feed(stream, data);
    std::string out, error;
    char block[4096];
    int result = Z_OK;
    // 10,000 bytes come out as 4096, 4096 and 1808. Input that is cut off ends the loop as well,
    // since inflate reports an error once it can make no progress.
    while (result == Z_OK) {
        stream.next_out = reinterpret_cast<Bytef*>(block);
        stream.avail_out = sizeof block;
        result = inflate(&stream, Z_NO_FLUSH);
        out.append(block, sizeof block - stream.avail_out);
    }
    if (result != Z_STREAM_END) error = stream.msg ? stream.msg : "the data ends too early";
    inflateEnd(&stream);
    if (!error.empty()) throw std::runtime_error(error);
    return out;
}

std::string Compression::CompressString(const std::string& text) {
    // Base64 makes 4 characters of every 3 bytes begun: 10 bytes give 16 characters.
    std::string data = Compress(text), out(BASE64_ENCODE_RAW_LENGTH(data.size()), 0);
    base64_encode_raw(out.data(), data.size(), reinterpret_cast<const uint8_t*>(data.data()));
    return out;
}

std::string Compression::DecompressString(const std::string& text) {
    base64_decode_ctx base64;
    base64_decode_init(&base64);
    // This is an upper bound, as padding yields no bytes: 16 characters reserve 12 bytes, of which
    // perhaps 10 are used.
    std::string data(BASE64_DECODE_LENGTH(text.size()), 0);
    size_t length = data.size();
    if (!base64_decode_update(&base64, &length, reinterpret_cast<uint8_t*>(data.data()), text.size(), text.data()) ||
        !base64_decode_final(&base64))
        throw std::runtime_error("no Base64 text");
    data.resize(length);
    return Decompress(data);
}
