#pragma once

#include "core/Runner.h"
#include "core/engine.h"
#include "engine/net/NetManager.h"

#include <deque>
#include <functional>
#include <limits>
#include <map>
#include <set>
#include <string>
#include <unordered_map>
#include <vector>

namespace mirevale {

/// The client's one connection to the game server: connects and retries, offers to reconnect when the link is lost,
/// and hands every message to the handler of its id. Reached as the<GameNet>().
class GameNet : public Runnable {
public:
	/// Retries after a failed connect.
	static constexpr int MAX_COUNT = 3;

	GameNet();
	~GameNet() override;

	/// Told when a connection is up: whether it is a fresh login, or one that takes up the running game again.
	std::function<void(bool again)> onConnected;
	/// Told when no server answers, and when the link was lost: the player has to decide.
	std::function<void()> onUnreachable, onLost;
	/// Says whether a role is in the game, so that a lost link is taken up again rather than logged in anew.
	std::function<bool()> inGame;

	/// Closes the present link and connects; a failure is retried, then told to the player.
	void AsyncConnectGameServer(const std::string& host, int port, int timeoutMs = 5000);
	/// Closes the link. Unless the client means it, that counts as a loss and the player may reconnect.
	void DisconnectSocket(bool manual = false);
	/// Connects to the same server again, after a loss or a kick.
	void Reconnect();

	/// Has the messages of an id handled, for as long as the owner wants; each id has one handler. Answers to orders
	/// don't come here.
	void RegisterMsgOperate(int messageId, const void* owner, std::function<void()> handler);
	/// The owner handles nothing more, and waits for no answers of these ids.
	void forgetHandlers(const void* owner);
	/// What handles each message, and for whom.
	struct Handler {
		const void* owner = nullptr;
		std::function<void()> function;
	};
	const std::unordered_map<int, Handler>& handlers() const { return msg_operate_table; }
	/// Sends a message and logs it; false when it can't go out.
	bool SendToGame(const MessageWriter& message);
	/// Says that the client is there.
	bool sendHeartbeat() { return SendToGame(MessageWriter(13020)); }
	/// Asks for the server's time, whose answer shows that it has heard all before it. Who sends heartbeats for that is
	/// taken for a cheat with a faster clock.
	bool askForTime() {
		constexpr int atEntry = 3;
		return SendToGame(MessageWriter(serverTime).write<"c">(atEntry));
	}
	/// Is given the answer, or nothing when none will come. One under another id may come even then.
	using Answered = std::function<void(MessageReader* answer)>;
	/// Sends an order, and has its answer handled by a function that knows what was asked. One that comes under another
	/// id has to be named, and so has the question that tells what came of it. Of each kind of answer one is awaited at
	/// a time, so that none is taken for another one's. The order is given up a moment after the server has answered
	/// what was said later. False when it can't go out, or when the player can't mean it yet.
	bool order(const MessageWriter& message, Answered answered, int answerId = 0, int shownBy = 0) {
		return !isOpen(message) &&
		       say({message, answerId ? answerId : message.id(), std::move(answered), false, shownBy});
	}
	/// Sends a question in the same way, which may also be asked twice.
	bool ask(const MessageWriter& message, Answered answered) {
		return say({message, message.id(), std::move(answered), true});
	}
	/// Whether the player can't know yet what came of this very order: it waits for its answer, or for that to the
	/// question which shows it.
	bool isOpen(const MessageWriter& order) const;
	/// Whether any order or question of an id waits for its answer.
	bool awaits(int messageId) const;
	/// How many links there have been, and the seconds since the client was started, as of the present tick.
	int links() const { return linkCount; }
	double now() const { return time; }

	/// The login is renewed: the server knows the player again, and whatever is shown asks anew.
	void resumed();
	/// Nobody is logged in any more: nothing is handled and nothing awaited.
	void endLogin();

	/// The message that is being handled.
	MessageReader& message();
	/// Handles a message as if it had come from the server.
	void OnRecvMsg(int messageId, MessageReader& reader);

	bool IsGameConnected() const { return link == Link::Up; }
	bool IsConnecting() const { return link == Link::Connecting || link == Link::Renewing; }
	/// Whether a long answer is coming in over a slow link: what was asked behind it has to wait.
	bool isReceiving() const { return time < receivingUntil; }
	/// Whether the connection took up a running game again; a fresh connect clears it.
	bool is_reconnect = false;
	/// Off while the player reads why the server closed the link.
	bool network_alert = true;
	/// The messages without whose answers the player can't go on, beside those of the login: when one doesn't come, the
	/// link is lost.
	std::set<int> needed;

	void Update(double now, double elapsed) override;

private:
	static constexpr int serverTime = 13021;
	/// While Renewing, the server doesn't know the player yet: only the login goes out.
	enum class Link { None, Connecting, Renewing, Up };
	struct Order {
		MessageWriter message;
		int answerId;
		Answered answered;
		bool isQuestion = false;
		/// The question that shows what came of an order. Without one it counts as shown with its answer; when that is
		/// lost, as soon as nothing is asked any more.
		int shownBy = 0;
		/// When it went out, if it has, and for how many seconds it has waited since something later was answered.
		double sent = std::numeric_limits<double>::infinity(), overtaken = 0;
		/// Whether the server has confirmed it under its own id, while its answer comes under another.
		bool isConfirmed = false;
	};

	void beginAttempt();
	void connect();
	void connected(bool ok, int connection);
	void failed();
	/// The present link is no more; asks the player to reconnect unless the client closed it itself.
	void ended(bool manual);
	bool send(const MessageWriter& message, int answerId);
	bool say(Order order);
	/// A message has come in and could be read: learns what the server has answered by now, of all that was said until
	/// that moment.
	void heard(int messageId, double spoken);
	/// Whether the server has left something without an answer that the player can't go on without.
	bool isDeaf() const;
	/// Takes out what waits first for an answer, and sends the next one.
	Order take(std::vector<Order>::iterator first);
	void giveUpUnanswered(double elapsed);
	/// Whether the answer to a question is still to come, or with 0 to any.
	bool isAsking(int id) const;
	/// Hands an answer over, or tells that none comes any more.
	void end(const Order& order, MessageReader* answer);

	NetManager net;
	Link link = Link::None;
	/// The one connection that counts; what happens on others is ignored.
	int game_net_id = -1;
	std::string game_host_name;
	int game_host_port = 0, game_time_out = 5000;
	int try_count = 0;
	/// Until when the present attempt goes on, and when it tries again.
	double tryUntil = 0, nextTry = 0;
	std::unordered_map<int, Handler> msg_operate_table;
	MessageReader* reading = nullptr;
	/// What waits for its answer. The first one for each kind of answer has gone out.
	std::vector<Order> orders;
	/// The orders that have ended, but the player hasn't seen yet what came of them.
	std::vector<Order> unseen;
	/// Who still wants the answers that were given up and come under other ids, by these.
	std::map<int, Answered> overdue;
	int linkCount = 0;
	/// Seconds since the client was started, and until when a long answer counts as coming in.
	double time = 0, receivingUntil = 0;
	/// When the latest message went out. Each has a moment of its own, which tells it from those just before and
	/// behind.
	double said = 0;
	/// When the messages went out that have no answer yet, by the ids of these; the latest such moment of those that
	/// were answered, and of those that may have been.
	std::map<int, std::deque<double>> unanswered;
	double answeredUntil = 0, maybeUntil = 0;
};

} // namespace mirevale
