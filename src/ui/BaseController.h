#pragma once

#include "ui/Known.h"

namespace mirevale {

/// The part of a feature that outlives its screens. It is made when a role enters the game and ends with the login,
/// together with all that it knows:
///
/// class GuildController : public BaseController {
/// public:
///		GuildController() {
///			follows(guild, [this](const GuildVo& now) { the<Marks>().light("guild", now.hasNews()); });
///			RegisterProtocal(18015, &GuildController::invited);	// what the server tells unasked
///		}
///		Known<GuildVo> guild{18004, guild_lang};
///
/// A handler reads its whole message first and then changes what is known: one that is too short ends the handler where
/// it reads, and must not leave half a change behind.
class BaseController : public Listener, public Transient {
public:
	BaseController() = default;
	virtual ~BaseController();
	BaseController(const BaseController&) = delete;
	BaseController& operator=(const BaseController&) = delete;

protected:
	/// Has the replies and pushes of this id handled by a member function.
	template <class Feature>
	void RegisterProtocal(int id, void (Feature::*handler)()) {
		auto* feature = static_cast<Feature*>(this);
		the<GameNet>().RegisterMsgOperate(id, this, [feature, handler] { (feature->*handler)(); });
	}

	/// Keeps something that the server knows right also while no screen shows it, as for a mark or an icon: calls a
	/// function after each change. The first question is asked by known.ask().
	template <class State>
	void follows(Known<State>& known, std::type_identity_t<std::function<void(const State&)>> use) {
		keep(known.watch(nullptr, std::move(use)));
	}

	/// Sends a message; false when there is no connection or a value doesn't fit its letter.
	template <MessageFormat format, class... Values>
	bool SendFmtToGame(int id, const Values&... values) {
		MessageWriter message(id);
		message.write<format>(values...);
		return the<GameNet>().SendToGame(message);
	}
	bool SendFmtToGame(int id) { return the<GameNet>().SendToGame(MessageWriter(id)); }

	/// The next fields of the message that is being handled: one value, or a tuple of several.
	template <MessageFormat format>
	auto ReadFmt() {
		return the<GameNet>().message().read<format>();
	}
	/// A count and that many entries.
	template <MessageFormat format>
	auto ReadList() {
		return the<GameNet>().message().list<format>();
	}
	/// A count and that many records, each of which reads itself.
	template <class Record>
	std::vector<Record> ReadList() {
		return the<GameNet>().message().list<Record>();
	}
};

} // namespace mirevale
