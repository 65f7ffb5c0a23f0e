#include "engine/net/Digest.h"

#include <charconv>
#include <fmt/format.h>
#include <openssl/evp.h>

namespace engine {

namespace {
std::string digest(const EVP_MD* kind, std::string_view text) {
	unsigned char bytes[EVP_MAX_MD_SIZE];
	unsigned int size = 0;
	EVP_Digest(text.data(), text.size(), bytes, &size, kind, nullptr);
	return toHex({reinterpret_cast<char*>(bytes), size});
}
} // namespace

std::string md5(std::string_view text) { return digest(EVP_md5(), text); }
std::string sha256(std::string_view text) { return digest(EVP_sha256(), text); }

std::string toHex(std::string_view bytes) {
	std::string result;
	for (char byte : bytes) result += fmt::format("{:02x}", static_cast<uint8_t>(byte));
	return result;
}

std::string fromHex(std::string_view text) {
	std::string result(text.size() / 2, 0);
	for (size_t i = 0; i < result.size(); ++i) {
		uint8_t byte = 0;
		const char* digits = text.data() + 2 * i;
		if (std::from_chars(digits, digits + 2, byte, 16).ptr != digits + 2) return "";
		result[i] = static_cast<char>(byte);
	}
	return text.size() % 2 ? "" : result;
}

} // namespace engine
