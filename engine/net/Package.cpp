#include "engine/net/Package.h"

#include "engine/net/Digest.h"

#include <fmt/format.h>
#include <memory>
#include <openssl/evp.h>
#include <zip.h>

namespace engine {

namespace {
using SigningKey = std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)>;
using Signing = std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)>;

unsigned char* raw(std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); }

/// What is signed. The version is part of it, so that nobody can offer an old package as a new one.
std::string signedText(const Package& package) {
	return fmt::format("{} {}", package.version, sha256(package.archive));
}

std::string pack(const std::map<std::string, std::string>& files) {
	zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
	zip_source_keep(target);
	zip_t* archive = zip_open_from_source(target, ZIP_TRUNCATE, nullptr);
	for (const auto& [name, content] : files)
		zip_file_add(archive, name.c_str(), zip_source_buffer(archive, content.data(), content.size(), 0),
		             ZIP_FL_ENC_UTF_8);
	std::string result;
	if (zip_close(archive) == 0 && zip_source_open(target) == 0) {
		zip_source_seek(target, 0, SEEK_END);
		result.resize(static_cast<size_t>(zip_source_tell(target)));
		zip_source_seek(target, 0, SEEK_SET);
		zip_source_read(target, result.data(), result.size());
		zip_source_close(target);
	}
	zip_source_free(target);
	return result;
}
} // namespace

PackageKey PackageKey::make() {
	SigningKey key(EVP_PKEY_Q_keygen(nullptr, nullptr, "ED25519"), EVP_PKEY_free);
	std::string secretPart(32, 0), publicPart(32, 0);
	size_t size = 32;
	EVP_PKEY_get_raw_private_key(key.get(), raw(secretPart), &size);
	EVP_PKEY_get_raw_public_key(key.get(), raw(publicPart), &size);
	return {toHex(secretPart), toHex(publicPart)};
}

Package Package::build(const std::map<std::string, std::string>& files, int version, std::string_view secretKey) {
	Package result{pack(files), version, {}};
	auto secretPart = fromHex(secretKey);
	SigningKey key(EVP_PKEY_new_raw_private_key(EVP_PKEY_ED25519, nullptr, raw(secretPart), secretPart.size()),
	               EVP_PKEY_free);
	Signing signing(EVP_MD_CTX_new(), EVP_MD_CTX_free);
	auto text = signedText(result);
	std::string bytes(64, 0);
	size_t size = bytes.size();
	if (key && EVP_DigestSignInit(signing.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
	    EVP_DigestSign(signing.get(), raw(bytes), &size, raw(text), text.size()) == 1)
		result.signature = toHex(bytes);
	return result;
}

bool Package::genuine(std::string_view publicKey) const {
	auto publicPart = fromHex(publicKey), bytes = fromHex(signature);
	SigningKey key(EVP_PKEY_new_raw_public_key(EVP_PKEY_ED25519, nullptr, raw(publicPart), publicPart.size()),
	               EVP_PKEY_free);
	Signing signing(EVP_MD_CTX_new(), EVP_MD_CTX_free);
	auto text = signedText(*this);
	return key && EVP_DigestVerifyInit(signing.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
	       EVP_DigestVerify(signing.get(), raw(bytes), bytes.size(), raw(text), text.size()) == 1;
}

} // namespace engine
