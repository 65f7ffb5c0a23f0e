#include "engine/net/Frames.h"

#include "engine/base/Log.h"
#include "engine/net/MessageWriter.h"

namespace engine {

size_t Frames::length(std::string_view bytes) {
	if (bytes.size() < 4) return 0;
	size_t following = MessageReader(bytes).read<"I">();
	return following < 2 || following > MessageWriter::maxBody + 2 ? rubbish : 4 + following;
}

void Frames::received(int id, std::string_view frame) {
	MessageReader reader(frame);
	int messageId = std::get<1>(reader.read<"IH">());
	try {
		if (message) message(messageId, id, reader);
	} catch (const MessageError& error) {
		log("Message {} is not as expected: {}", messageId, error.what());
	}
}

void Frames::closed(int id) {
	if (disconnected) disconnected(id);
}

bool Frames::send(int connection, int messageId, std::string_view body) {
	if (!std::in_range<uint16_t>(messageId) || body.size() > MessageWriter::maxBody) return false;
	auto following = static_cast<uint32_t>(body.size() + 2);
	char header[6];
	for (int i = 0; i < 4; ++i) header[i] = static_cast<char>(following >> (8 * i));
	for (int i = 0; i < 2; ++i) header[4 + i] = static_cast<char>(messageId >> (8 * i));
	return sockets.send(connection, {{header, sizeof(header)}, body});
}

} // namespace engine
