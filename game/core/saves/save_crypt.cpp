#include "game/core/saves/save_crypt.h"

#include "engine/files/crypto.h"
#include "engine/files/files.h"

namespace {

constexpr size_t BLOCK = 16;
constexpr size_t DIGEST_AT = 4, LENGTH_AT = 20, START_AT = 28;

std::string digest_of(std::string_view text) {
    auto digest = crypto::md5(text);
    return {digest.begin(), digest.end()};
}

}  // namespace

const std::string& SaveCrypt::key() {
    static const std::string key = crypto::md5_hex(SAVE_PASS_PHRASE);
    return key;
}

std::string SaveCrypt::pack(const std::string& text) {
    std::string out(MAGIC);
    out += digest_of(text);
    for (size_t i = 0; i < 8; i++)
        out += char(uint64_t(text.size()) >> (8 * i) & 255);
    std::string start = crypto::random_bytes(BLOCK);
    out += start;
    std::string padded = text;
    padded.resize((text.size() + BLOCK - 1) / BLOCK * BLOCK);
    return out + crypto::aes_cfb_encrypt(key(), start, padded);
}

std::string SaveCrypt::unpack(const std::string& bytes) {
    if (!bytes.starts_with(MAGIC))
        return bytes;
    if (bytes.size() < HEAD)
        return "";
    uint64_t length = 0;
    for (size_t i = 0; i < 8; i++)
        length |= uint64_t(uint8_t(bytes[LENGTH_AT + i])) << (8 * i);
    // A damaged file may contain any length. The first check keeps the second one from overflowing.
    uint64_t body = bytes.size() - HEAD;
    if (length > body || (length + BLOCK - 1) / BLOCK * BLOCK > body)
        return "";
    std::string_view all = bytes;
    std::string text = crypto::aes_cfb_decrypt(key(), all.substr(START_AT, BLOCK), all.substr(HEAD, size_t(length)));
    return digest_of(text) == all.substr(DIGEST_AT, BLOCK) ? text : "";
}

bool SaveCrypt::write_text(const std::string& path, const std::string& text) { return files::write(path, pack(text)); }

std::string SaveCrypt::read_text(const std::string& path) {
    std::string bytes;
    return files::read(path, bytes) ? unpack(bytes) : "";
}

bool SaveCrypt::is_encrypted(const std::string& path) { return files::read_or(path).starts_with(MAGIC); }
