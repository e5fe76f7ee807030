#pragma once
#include <string>

// Gzip. A text that can't be read throws std::runtime_error, which says why.
struct Compression {
    static std::string Compress(const std::string& data);
    static std::string Decompress(const std::string& data);
    // The same as Base64, for places that take only text.
    static std::string CompressString(const std::string& text);
    static std::string DecompressString(const std::string& text);
};
