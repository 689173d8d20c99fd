#include "engine/files/crypto.h"

#include <algorithm>
#include <cstring>
#include <mbedtls/aes.h>
#include <mbedtls/md5.h>
#include <mbedtls/version.h>
#include <random>

namespace crypto {
namespace {

constexpr std::string_view LETTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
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
    std::string out;
    for (size_t i = 0; i < bytes.size(); i += 3) {
        size_t have = std::min<size_t>(3, bytes.size() - i);
        uint32_t group = 0;
        for (size_t k = 0; k < 3; k++)
            group = group << 8 | (k < have ? uint8_t(bytes[i + k]) : 0);
        for (size_t k = 0; k < 4; k++)
            out += k <= have ? LETTERS[group >> (18 - 6 * k) & 63] : '=';
    }
    return out;
}

bool from_base64(std::string_view text, std::string& bytes) {
    bytes.clear();
    uint32_t group = 0;
    int count = 0, padding = 0;
    for (char c : text) {
        if (c == ' ' || c == '\n' || c == '\r' || c == '\t')
            continue;
        size_t digit = LETTERS.find(c);
        if (c == '=')
            padding++;
        else if (digit == LETTERS.npos || padding)
            return false;
        group = group << 6 | (c == '=' ? 0 : uint32_t(digit));
        if (++count % 4 == 0)
            for (int shift = 16; shift >= 0; shift -= 8)
                bytes += char(group >> shift & 255);
    }
    if (count % 4 != 0 || padding > 2)
        return false;
    bytes.resize(bytes.size() - size_t(padding));
    return true;
}

std::string aes_encrypt_block(const std::string& key, std::string_view block) { return aes_block(key, block, MBEDTLS_AES_ENCRYPT); }
std::string aes_decrypt_block(const std::string& key, std::string_view block) { return aes_block(key, block, MBEDTLS_AES_DECRYPT); }

std::string aes_cfb_encrypt(const std::string& key, std::string_view iv, std::string_view bytes) {
    return aes_cfb(key, iv, bytes, MBEDTLS_AES_ENCRYPT);
}
std::string aes_cfb_decrypt(const std::string& key, std::string_view iv, std::string_view bytes) {
    return aes_cfb(key, iv, bytes, MBEDTLS_AES_DECRYPT);
}

}  // namespace crypto
