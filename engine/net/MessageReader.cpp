#include "engine/net/MessageReader.h"

#include "engine/base/Utf8.h"

#include <fmt/format.h>

namespace engine {

std::string MessageReader::readText() {
	auto text = take(static_cast<size_t>(read<"H">()));
	if (!isUtf8(text)) throw MessageError("a text is not UTF-8");
	return std::string(text);
}

void MessageReader::tooShort(size_t wanted) const {
	throw MessageError(fmt::format("{} bytes wanted where {} are left", wanted, rest.size()));
}

void MessageReader::checkCount(int64_t count, size_t bytesEach) const {
	if (count < 0 || static_cast<uint64_t>(count) > rest.size() / bytesEach)
		throw MessageError(fmt::format("a list of {} entries where {} bytes are left", count, rest.size()));
}

} // namespace engine
