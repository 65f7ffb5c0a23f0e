#pragma once

#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>

namespace engine {

/// TCP connections, opened to others or taken from this machine, that exchange pieces of bytes such as messages.
/// The owner is called from inside update() only, and may use every other function meanwhile.
class Sockets {
public:
	class Owner {
	public:
		/// What length() answers to bytes that can't be understood; the connection is closed then.
		static constexpr size_t rubbish = std::string_view::npos;

		/// The outcome of a connect with the system's error number, or 0 for a good or a newly taken connection.
		virtual void opened(int id, int error) = 0;
		/// How long the first piece in the bytes is, as far as they tell it yet; 0 while they don't.
		virtual size_t length(std::string_view bytes) = 0;
		/// A whole piece has come in.
		virtual void received(int id, std::string_view piece) = 0;
		/// A good connection was closed, by either side.
		virtual void closed(int id) = 0;

	protected:
		~Owner() = default;
	};

	explicit Sockets(Owner& owner);
	~Sockets();
	Sockets(const Sockets&) = delete;
	Sockets& operator=(const Sockets&) = delete;

	/// Starts to connect and returns the connection's id, or -1 when the attempt can't start.
	int connect(const std::string& host, int port, int timeoutMs);
	/// Takes connections from this machine on a port, or on any free one for 0.
	bool listen(int port);
	/// The port that it listens on, or 0.
	int port() const;

	/// Sends bytes, given in parts; false when there is no such connection. One that leaves too much unread is closed.
	bool send(int id, std::initializer_list<std::string_view> parts);
	/// Whether the last update has brought more of a piece that isn't whole yet.
	bool isReceiving(int id) const;
	/// Closes a connection; what was sent before still arrives. The owner is told with the next update.
	void close(int id);
	/// Ends everything at once without telling the owner.
	void stop();
	void update();

private:
	struct Link;
	struct Inside;
	std::unique_ptr<Inside> inside;
};

} // namespace engine
