#include "localserver/Faults.h"

#include "engine/base/Clock.h"
#include "engine/base/Singletons.h"
#include "localserver/Game.h"

namespace localserver {

void Faults::set(int messageId, Fault fault) { faults[messageId] = fault; }

Faults::Fault Faults::next(int messageId) {
	auto found = faults.find(messageId);
	if (found == faults.end() || found->second.times <= 0) return {};
	if (found->second.times != always) --found->second.times;
	return found->second;
}

double Faults::usualTime() { return chance.between(float(game.options.soonest), float(game.options.latest)); }

void Faults::send(int link, int messageId, std::string_view body, double seconds) {
	// The game's own clock may stand still or be set.
	const double now = engine::the<engine::Clock>().steady();
	double due = now + seconds;
	for (const Late& message : onTheWay)
		if (message.link == link) due = std::max(due, message.due);
	if (due <= now)
		game.net.send(link, messageId, body);
	else
		onTheWay.push_back({due, link, messageId, std::string(body)});
}

void Faults::answer(int link, int messageId, const std::function<MessageWriter()>& makeAnswer) {
	auto [kind, value, times] = next(messageId);
	switch (kind) {
	case Kind::None: {
		const MessageWriter answer = makeAnswer();
		if (!answer.good()) break;
		if (onAnswer) onAnswer(messageId, answer.body());
		send(link, messageId, answer.body(), usualTime());
		break;
	}
	case Kind::Refuse: {
		// Little-endian, so that the code is right for whoever reads only its first byte.
		MessageWriter code(messageId);
		code.write<"i">(static_cast<int>(value));
		send(link, messageId, std::string(code.body()) + std::string(256, '\0'), usualTime());
		break;
	}
	case Kind::Delay:
		send(link, messageId, makeAnswer().body(), value);
		break;
	case Kind::Silence:
		makeAnswer();
		break;
	case Kind::Cut:
		send(link, messageId, makeAnswer().body().substr(0, static_cast<size_t>(value)), usualTime());
		break;
	case Kind::HangUp:
		game.net.disconnect(link);
		break;
	}
}

void Faults::sendNews(int link, const MessageWriter& message) {
	if (message.good()) send(link, message.id(), message.body(), 0);
}

void Faults::update() {
	std::erase_if(onTheWay, [&, now = engine::the<engine::Clock>().steady()](const Late& message) {
		if (message.due > now) return false;
		game.net.send(message.link, message.messageId, message.body);
		return true;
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
