#pragma once

#include "engine/net/Http.h"

#include <functional>
#include <string>

namespace mirevale::sdk {

/// Tells a payment service what the phone's store has sold, and keeps each notice, also over restarts, until the
/// service has confirmed it. There is room for five.
class PaymentNotices {
public:
	/// The key that notices are stored under, whether an answer confirms one, and how often a new one is tried.
	PaymentNotices(std::string newKey, std::function<bool(const std::string&)> newConfirms, int newAttempts);

	/// Whether another could be kept; if not, the unfinished ones are sent again.
	bool roomForAnother() {
		bool room = freeSlot() != 0;
		if (!room) sendAgain();
		return room;
	}
	/// Keeps a notice and sends it; tells when it is confirmed.
	void send(const std::string& address, const engine::HttpFields& notice, std::function<void()> confirmed = nullptr);
	/// Sends the unfinished ones again, one after another. One that is older than three days by
	/// the phone's calendar is dropped with the service's next answer, whatever that says.
	void sendAgain() { sendAgain(1); }

private:
	static constexpr int slots = 5;

	std::string keyOf(int slot) const { return key + std::to_string(slot); }
	/// 0 when there is none.
	int freeSlot() const;
	void attempt(int slot, const std::string& address, const engine::HttpFields& notice, int left,
	             const std::function<void()>& confirmed);
	void sendAgain(int slot);
	/// Whether the answer confirms the notice in this place, which is free then.
	bool settle(int slot, const engine::HttpReply& reply);

	std::string key;
	std::function<bool(const std::string&)> confirms;
	int attempts;
};

} // namespace mirevale::sdk
