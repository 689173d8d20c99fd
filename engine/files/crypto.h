#pragma once
#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace crypto {

std::array<uint8_t, 16> md5(std::string_view bytes);
std::string md5_hex(std::string_view bytes);  // lower case
std::string random_bytes(size_t count);       // from the operating system; can't be seeded
std::string base64(std::string_view bytes);
bool from_base64(std::string_view text, std::string& bytes);  // false if `text` is invalid; white space is ignored

// AES with a key of 32 bytes. `block` and `iv` have 16 bytes. CFB uses 128-bit feedback.
std::string aes_encrypt_block(const std::string& key, std::string_view block);
std::string aes_decrypt_block(const std::string& key, std::string_view block);
std::string aes_cfb_encrypt(const std::string& key, std::string_view iv, std::string_view bytes);
std::string aes_cfb_decrypt(const std::string& key, std::string_view iv, std::string_view bytes);

}  // namespace crypto
