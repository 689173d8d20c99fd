#include "engine/files/crypto.h"

#include <cstring>
#include <mbedtls/aes.h>
#include <mbedtls/base64.h>
#include <mbedtls/md5.h>
#include <mbedtls/version.h>
#include <random>

namespace crypto {
namespace {

constexpr size_t KEY = 32, BLOCK = 16;

const unsigned char* bytes_of(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }
unsigned char* bytes_of(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

std::string aes_block(const std::string& key, std::string_view block, int way) {
    if (key.size() != KEY || block.size() != BLOCK)
        return "";
    mbedtls_aes_context aes;
    mbedtls_aes_init(&aes);
    if (way == MBEDTLS_AES_ENCRYPT)
        mbedtls_aes_setkey_enc(&aes, bytes_of(key), KEY * 8);
    else
        mbedtls_aes_setkey_dec(&aes, bytes_of(key), KEY * 8);
    std::string out(BLOCK, '\0');
    mbedtls_aes_crypt_ecb(&aes, way, bytes_of(block), bytes_of(out));
    mbedtls_aes_free(&aes);
    return out;
}

std::string aes_cfb(const std::string& key, std::string_view iv, std::string_view bytes, int way) {
    if (key.size() != KEY || iv.size() != BLOCK)
        return "";
    mbedtls_aes_context aes;
    mbedtls_aes_init(&aes);
    mbedtls_aes_setkey_enc(&aes, bytes_of(key), KEY * 8);
    unsigned char feedback[BLOCK];
    std::memcpy(feedback, iv.data(), BLOCK);
    size_t offset = 0;
    std::string out(bytes.size(), '\0');
    mbedtls_aes_crypt_cfb128(&aes, way, bytes.size(), &offset, feedback, bytes_of(bytes), bytes_of(out));
    mbedtls_aes_free(&aes);
    return out;
}

}  // namespace

std::array<uint8_t, 16> md5(std::string_view bytes) {
    std::array<uint8_t, 16> digest{};
#if MBEDTLS_VERSION_MAJOR >= 3
    mbedtls_md5(bytes_of(bytes), bytes.size(), digest.data());
#else
    mbedtls_md5_ret(bytes_of(bytes), bytes.size(), digest.data());
#endif
    return digest;
}

std::string md5_hex(std::string_view bytes) {
    constexpr char HEX[] = "0123456789abcdef";
    std::string out;
    for (uint8_t byte : md5(bytes)) {
        out += HEX[byte >> 4];
        out += HEX[byte & 15];
    }
    return out;
}

std::string random_bytes(size_t count) {
    std::random_device source;
    std::string out(count, '\0');
    for (char& byte : out)
        byte = char(source());
    return out;
}

std::string base64(std::string_view bytes) {
    std::string out(bytes.size() / 3 * 4 + 5, '\0');  // a zero is written after the text
    size_t size = 0;
    mbedtls_base64_encode(bytes_of(out), out.size(), &size, bytes_of(bytes), bytes.size());
    out.resize(size);
    return out;
}

bool from_base64(std::string_view text, std::string& bytes) {
    std::string letters(text);
    std::erase_if(letters, [](char c) { return c == ' ' || c == '\n' || c == '\r' || c == '\t'; });
    bytes.assign(letters.size() / 4 * 3, '\0');
    size_t size = 0;
    bool whole = letters.size() % 4 == 0 &&
                 mbedtls_base64_decode(bytes_of(bytes), bytes.size(), &size, bytes_of(letters), letters.size()) == 0;
    bytes.resize(whole ? size : 0);
    return whole;
}

std::string aes_encrypt_block(const std::string& key, std::string_view block) {
    return aes_block(key, block, MBEDTLS_AES_ENCRYPT);
}
std::string aes_decrypt_block(const std::string& key, std::string_view block) {
    return aes_block(key, block, MBEDTLS_AES_DECRYPT);
}

std::string aes_cfb_encrypt(const std::string& key, std::string_view iv, std::string_view bytes) {
    return aes_cfb(key, iv, bytes, MBEDTLS_AES_ENCRYPT);
}
std::string aes_cfb_decrypt(const std::string& key, std::string_view iv, std::string_view bytes) {
    return aes_cfb(key, iv, bytes, MBEDTLS_AES_DECRYPT);
}

}  // namespace crypto
