#include "sdk/PaymentNotices.h"

#include "core/utils.h"
#include "engine/base/Clock.h"
#include "engine/files/Settings.h"
#include "sdk/StoreOrder.h"
#include "ui/tell.h"

namespace mirevale::sdk {

namespace {

constexpr auto separator = ":|";
constexpr int64_t threeDays = 3 * 24 * 3600;

HttpFields read(std::string_view text) {
	HttpFields notice;
	for (const std::string& field : Split(text, "&")) {
		size_t end = std::min(field.find('='), field.size());
		notice.emplace_back(field.substr(0, end), field.substr(std::min(end + 1, field.size())));
	}
	return notice;
}

} // namespace

PaymentNotices::PaymentNotices(std::string newKey, std::function<bool(const std::string&)> newConfirms, int newAttempts)
    : key(std::move(newKey))
    , confirms(std::move(newConfirms))
    , attempts(newAttempts) {}

int PaymentNotices::freeSlot() const {
	for (int slot = 1; slot <= slots; ++slot)
		if (the<Settings>().text(keyOf(slot)).empty()) return slot;
	return 0;
}

void PaymentNotices::send(const std::string& address, const HttpFields& notice, std::function<void()> confirmed) {
	int slot = freeSlot();
	if (slot > 0) {
		the<Settings>().setText(keyOf(slot),
		                        Join({address, joined(notice), std::to_string(the<Clock>().seconds())}, separator));
		the<Settings>().flush();
	}
	attempt(slot, address, notice, attempts, confirmed);
}

void PaymentNotices::attempt(int slot, const std::string& address, const HttpFields& notice, int left,
                             const std::function<void()>& confirmed) {
	the<Http>().post(address, notice, [=, this](const HttpReply& reply) {
		if (settle(slot, reply)) {
			if (confirmed) confirmed();
		} else if (left > 1)
			attempt(slot, address, notice, left - 1, confirmed);
	});
}

bool PaymentNotices::settle(int slot, const HttpReply& reply) {
	if (!reply.ok()) return false;
	if (!confirms(reply.body)) {
		refuse("充值失败，请联系GM");
		return false;
	}
	if (slot > 0) {
		the<Settings>().setText(keyOf(slot), "");
		the<Settings>().flush();
	}
	return true;
}

void PaymentNotices::sendAgain(int slot) {
	for (; slot <= slots; ++slot) {
		auto stored = Split(the<Settings>().text(keyOf(slot)), separator);
		if (stored.empty()) continue;
		if (stored.size() < 3) {
			the<Settings>().setText(keyOf(slot), "");
			continue;
		}
		const bool old = the<Clock>().seconds() - toNumber(stored[2]) > threeDays;
		the<Http>().post(stored[0], read(stored[1]), [this, slot, old](const HttpReply& reply) {
			settle(slot, reply);
			if (old && reply.ok()) the<Settings>().setText(keyOf(slot), "");
			// Without an answer the others would get none either.
			if (reply.ok()) sendAgain(slot + 1);
		});
		return;
	}
}

} // namespace mirevale::sdk
