#pragma once

#include "engine/base/Random.h"
#include "engine/net/MessageWriter.h"

#include <functional>
#include <limits>
#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace localserver {

class Game;

/// Lets the game server misbehave, for tests. A fault of a message id holds for so many requests, or until clear(), and
/// takes the place of an earlier one.
class Faults {
public:
	static constexpr int always = std::numeric_limits<int>::max();

	explicit Faults(Game& newGame)
	    : game(newGame) {
		// The same delays in every run.
		chance.seed(1);
	}

	/// Does nothing and answers with this code, and with zeros for all that follows it in a good answer.
	void refuse(int messageId, int code, int times = always) { set(messageId, {Kind::Refuse, double(code), times}); }
	/// Does what was asked, but answers so many seconds later; what else is sent then comes behind it.
	void delay(int messageId, double seconds, int times = always) { set(messageId, {Kind::Delay, seconds, times}); }
	/// Does what was asked, but never answers.
	void silence(int messageId, int times = always) { set(messageId, {Kind::Silence, 0, times}); }
	/// Does what was asked, but sends only the first bytes of the answer.
	void cutShort(int messageId, int bytes, int times = always) { set(messageId, {Kind::Cut, double(bytes), times}); }
	/// Does nothing and closes the link.
	void hangUp(int messageId, int times = always) { set(messageId, {Kind::HangUp, 0, times}); }
	/// Answers as usual again; what is delayed still comes.
	void clear() { faults.clear(); }

	/// Hears the body of every answer that goes out as it should.
	std::function<void(int messageId, std::string_view body)> onAnswer;

	/// Sends a message to everybody who is connected, at once: servers do so also while they don't answer.
	void push(const engine::MessageWriter& message);
	/// Closes every link.
	void closeLinks();
	/// Closes every link and takes no new ones.
	void stopListening();
	/// Takes links again, on the same port as before.
	void startListening();

	/// For the game: sends the answer to a message, or what its fault makes of it. Answers take their time, but keep
	/// their order.
	void answer(int link, int messageId, const std::function<engine::MessageWriter()>& makeAnswer);
	/// For the game: sends news behind what is still on its way to this link.
	void sendNews(int link, const engine::MessageWriter& message);
	/// For the game: sends what was due until now.
	void update();

private:
	enum class Kind { None, Refuse, Delay, Silence, Cut, HangUp };
	struct Fault {
		Kind kind = Kind::None;
		/// The code, the seconds or the bytes.
		double value = 0;
		int times = 0;
	};
	struct Late {
		double due;
		int link, messageId;
		std::string body;
	};

	void set(int messageId, Fault fault);
	/// The fault of this request.
	Fault next(int messageId);
	/// Sends a message after the usual time, behind those that are on their way.
	void send(int link, int messageId, std::string_view body, double seconds);
	double usualTime();

	Game& game;
	std::map<int, Fault> faults;
	/// What is on its way, in its order.
	std::vector<Late> onTheWay;
	engine::Random chance;
};

} // namespace localserver
