#include "localserver/Faults.h"

#include "localserver/Game.h"

namespace localserver {

Faults::Fault Faults::next(int messageId) {
	auto found = faults.find(messageId);
	if (found == faults.end() || found->second.times <= 0) return {};
	if (found->second.times != always) --found->second.times;
	return found->second;
}

void Faults::answer(int link, int messageId, const std::function<MessageWriter()>& makeAnswer) {
	auto [kind, value, times] = next(messageId);
	switch (kind) {
	case Kind::None:
		game.net.send(link, makeAnswer());
		break;
	case Kind::Refuse: {
		// Little-endian, so that the code is right for whoever reads only its first byte.
		MessageWriter code(messageId);
		code.write<"i">(static_cast<int>(value));
		game.net.send(link, messageId, std::string(code.body()) + std::string(256, '\0'));
		break;
	}
	case Kind::Delay:
		late.push_back({game.now() + value, link, makeAnswer()});
		break;
	case Kind::Silence:
		makeAnswer();
		break;
	case Kind::Cut:
		game.net.send(link, messageId, makeAnswer().body().substr(0, static_cast<size_t>(value)));
		break;
	case Kind::HangUp:
		game.net.disconnect(link);
		break;
	}
}

void Faults::update() {
	std::erase_if(late, [this](const Late& answer) {
		bool due = answer.due <= game.now();
		if (due) game.net.send(answer.link, answer.message);
		return due;
	});
}

void Faults::push(const MessageWriter& message) {
	for (const auto& [link, visitor] : game.visitors) game.net.send(link, message);
}

void Faults::closeLinks() {
	for (const auto& [link, visitor] : game.visitors) game.net.disconnect(link);
}

void Faults::stopListening() {
	game.net.stop();
	game.visitors.clear();
}

void Faults::startListening() { game.net.start(game.port()); }

} // namespace localserver
