#pragma once

#include "core/Answers.h"
#include "core/Runner.h"
#include "engine/net/NetManager.h"

#include <functional>
#include <string>
#include <unordered_map>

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

	/// Has the messages of an id handled, for as long as the owner wants; each id has one handler.
	void RegisterMsgOperate(int messageId, const void* owner, std::function<void()> handler);
	/// The owner handles nothing more.
	void forgetHandlers(const void* owner);
	/// What handles each message, and for whom.
	struct Handler {
		const void* owner = nullptr;
		std::function<void()> function;
	};
	const std::unordered_map<int, Handler>& handlers() const { return msg_operate_table; }
	/// Sends a message and logs it; false when it can't go out.
	bool SendToGame(const MessageWriter& message);
	/// Sends an order, which is answered by a function: with the answer, or with nothing when the link is lost. While
	/// another one of this id waits for its answer, it is held back. False when it can't go out.
	bool order(const MessageWriter& message, Answers::Handler answered);
	/// Whether this very order, or any of an id, waits for its answer.
	bool awaits(const MessageWriter& message) const { return answers.awaits(message, time); }
	bool awaits(int messageId) const { return answers.awaits(messageId, time); }
	/// How many links there have been, and the seconds since the client was started, as of the present tick.
	int links() const { return linkCount; }
	double now() const { return time; }

	/// The game is taken up again on a new link: what was sent on it before went unheard.
	void resumed();
	/// Nobody is logged in any more: nothing is handled and nothing awaited.
	void endLogin();

	/// The message that is being handled.
	MessageReader& message();
	/// Handles a message as if it had come from the server.
	void OnRecvMsg(int messageId, MessageReader& reader);

	bool IsGameConnected() const { return link == Link::Up; }
	bool IsConnecting() const { return link == Link::Connecting; }
	/// Whether the connection took up a running game again; a fresh connect clears it.
	bool is_reconnect = false;
	/// Off while the player reads why the server closed the link.
	bool network_alert = true;

	void Update(double now, double elapsed) override;

private:
	enum class Link { None, Connecting, Up };

	void connect();
	void connected(bool ok, int connection);
	void failed();
	/// The present link is no more; asks the player to reconnect unless the client closed it itself.
	void ended(bool manual);

	NetManager net;
	Link link = Link::None;
	/// The one connection that counts; what happens on others is ignored.
	int game_net_id = -1;
	std::string game_host_name;
	int game_host_port = 0, game_time_out = 5000;
	int try_count = 0;
	std::unordered_map<int, Handler> msg_operate_table;
	MessageReader* reading = nullptr;
	Answers answers{[this](const MessageWriter& message) { return SendToGame(message); }};
	int linkCount = 0;
	/// Seconds since the client was started.
	double time = 0;
};

} // namespace mirevale
