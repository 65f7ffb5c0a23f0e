#include "engine/net/MessageWriter.h"

#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/net/MessageReader.h"

namespace engine {

MessageWriter::MessageWriter(int newMessageId)
    : messageId(newMessageId) {
	if (!std::in_range<uint16_t>(messageId)) refuse('H', std::to_string(messageId));
}

void MessageWriter::writeWhole(char letter, int64_t value, int64_t least, int64_t most, size_t size) {
	if (value < least || value > most) return refuse(letter, std::to_string(value));
	writeNumber(letter, static_cast<uint32_t>(value), size);
}

void MessageWriter::writeNumber(char letter, uint32_t bits, size_t size) {
	for (size_t i = 0; i < size; ++i) bytes.push_back(static_cast<char>(bits >> (8 * i)));
	letters.push_back(letter);
	if (bytes.size() > maxBody) refuse(letter, "more than a message can hold");
}

void MessageWriter::writeText(std::string_view text, bool hidden) {
	if (!std::in_range<uint16_t>(text.size())) return refuse('s', "a text that is too long");
	if (!isUtf8(text)) return refuse('s', "a text that is not UTF-8");
	writeNumber(hidden ? '*' : 's', static_cast<uint32_t>(text.size()), 2);
	bytes += text;
}

void MessageWriter::refuse(char letter, std::string_view value) {
	if (fits) log("Message {} can't be sent: \"{}\" got {}", messageId, letter, value);
	fits = false;
}

std::string MessageWriter::text() const {
	std::string result;
	MessageReader reader(bytes);
	for (char letter : letters) {
		switch (letter) {
		case 'c':
			result += std::to_string(reader.read<"c">());
			break;
		case 'C':
			result += std::to_string(reader.read<"C">());
			break;
		case 'h':
			result += std::to_string(reader.read<"h">());
			break;
		case 'H':
			result += std::to_string(reader.read<"H">());
			break;
		case 'i':
			result += std::to_string(reader.read<"i">());
			break;
		case 'I':
			result += std::to_string(reader.read<"I">());
			break;
		case 's':
			result += reader.read<"s">();
			break;
		default:
			reader.read<"s">(), result += "***";
		}
		result += " , ";
	}
	return result;
}

} // namespace engine
