#include "engine/net/Frames.h"

#include "engine/base/Log.h"
#include "engine/net/MessageWriter.h"

namespace engine::frames {

size_t length(std::string_view bytes) {
	if (bytes.size() < 4) return 0;
	size_t following = MessageReader(bytes).read<"I">();
	return following < 2 || following > MessageWriter::maxBody + 2 ? Sockets::Owner::rubbish : 4 + following;
}

void deliver(std::string_view frame, int connection, const Handler& handler) {
	MessageReader reader(frame);
	int messageId = std::get<1>(reader.read<"IH">());
	try {
		if (handler) handler(messageId, connection, reader);
	} catch (const MessageError& error) {
		log("Message {} is not as expected: {}", messageId, error.what());
	}
}

bool send(Sockets& sockets, int connection, int messageId, std::string_view body) {
	if (!std::in_range<uint16_t>(messageId) || body.size() > MessageWriter::maxBody) return false;
	auto following = static_cast<uint32_t>(body.size() + 2);
	char header[6];
	for (int i = 0; i < 4; ++i) header[i] = static_cast<char>(following >> (8 * i));
	for (int i = 0; i < 2; ++i) header[4 + i] = static_cast<char>(messageId >> (8 * i));
	return sockets.send(connection, {{header, sizeof(header)}, body});
}

} // namespace engine::frames
