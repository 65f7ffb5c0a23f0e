#include "ui/Known.h"

#include "core/CoreEvents.h"
#include "engine/base/Errors.h"
#include "ui/ModulesManager.h"
#include "ui/RefusedAnswer.h"
#include "ui/tell.h"

namespace mirevale {

namespace {
/// The price that a player has agreed to who hasn't seen any yet.
constexpr int64_t unknownPrice = -1;

/// The highest prices at which questions were switched off, by their names.
struct TickedPrices : Transient {
	std::map<std::string, int64_t> highest;
};
/// Whoever has switched a question off is asked again when it costs more than it did then.
void askAt(int64_t price, AlertRequest& request) {
	const std::string name = request.tickKey;
	price = std::max(price, the<TickedPrices>().highest[name]);
	request.tickKey = fmt::format("{} {}", name, price);
	request.touchHook = [name, price] { the<TickedPrices>().highest[name] = price; };
}
} // namespace

KnownBase::KnownBase(int newId, Question newQuestion, const TextTable& newTexts, std::string_view newResults)
    : Orders(newTexts, newResults)
    , id(newId)
    , question(std::move(newQuestion)) {
	the<GameNet>().RegisterMsgOperate(id, this, [this] { told(the<GameNet>().message()); });
	listen(ASK_ANEW, [this] { changed(); });
}

KnownBase::~KnownBase() {
	for (const auto& watcher : watchers) watcher->bound = false;
	if (auto* net = Singletons::current().find<GameNet>()) net->forgetHandlers(this);
}

// ---- The question ----

void KnownBase::ask() {
	MessageWriter message(id);
	if (question) {
		question(message);
		// What it was about has gone.
		if (message.body().empty()) return forget();
	}
	if (std::exchange(subject, message.body()) != message.body()) forget();
	wasAsked = isWanted = true;
	isRepeated = false;
	// Its answer is newer than all that was heard until now.
	if (isAsked) return;
	const auto answered = [this, alive = lifetime()](MessageReader* answer) {
		if (!alive.expired()) answer ? told(*answer) : unanswered();
	};
	isAsked = the<GameNet>().ask(message, answered);
	isOld = !isAsked;
}

void KnownBase::forget() {
	clear();
	isOld = true;
	isWanted = false;
	held.clear();
}

void KnownBase::askEvery(double seconds) {
	every(seconds, [this] {
		if (wasAsked && isSeen()) ask();
	});
}

void KnownBase::askOnceMore() {
	ask();
	isRepeated = true;
}

void KnownBase::unanswered() {
	isAsked = false;
	isOld = true;
	// The player thinks of something else by now.
	held.clear();
	// On the next link it is asked again, and shown what came of the orders.
	if (the<GameNet>().IsGameConnected() && isWanted && isLookedAt() && !isRepeated) askOnceMore();
}

void KnownBase::told(MessageReader& answer) {
	if (std::exchange(isAsked, false)) {
		// What was asked before the latest order is older than what that one's answer has told.
		if (isOld) {
			if (isWanted) ask();
			return;
		}
		// What comes before an order's answer may be something older that the server has told unasked. Only when the
		// next one does, too, that answer is lost.
		if (underWay > 0 && !isRepeated) return askOnceMore();
	}
	// What the server tells by itself is kept up to date, too.
	wasAsked = isOld = true;
	isWanted = false;
	// What waits for an answer that can't be read is forgotten with it.
	auto waiting = std::exchange(held, {});
	try {
		read(answer);
	} catch (const RefusedAnswer& refusal) {
		return refuse(refusal.code);
	}
	held = std::move(waiting);
	isOld = false;
	tellWatchers();
	while (!held.empty() && isCurrent()) {
		auto [agreed, deal] = std::move(held.front());
		held.pop_front();
		if (agreed.amount() == unknownPrice)
			askPlayer(std::move(deal), false);
		else
			giveAt(agreed, std::move(deal));
	}
}

void KnownBase::askAgain() {
	if (isWanted || !held.empty() || (wasAsked && isLookedAt())) ask();
}

void KnownBase::changed() {
	isOld = true;
	askAgain();
}

void KnownBase::ordered() {
	++underWay;
	// The server answers this behind the order, so that both come at once.
	changed();
}

void KnownBase::orderEnded(bool isAnswered) {
	--underWay;
	// It has to be known what came of it before the next one, also when nobody looks.
	if (!isAnswered) isWanted = true;
	// Whatever was told until now may have been older than the order.
	if (!isAsked) changed();
}

// ---- Who looks ----

Binding KnownBase::watch(std::function<bool()> looks, std::function<void()> show) {
	auto watcher = std::make_shared<Watcher>(*this);
	watcher->looks = std::move(looks);
	watcher->show = std::move(show);
	watchers.push_back(watcher);
	return Binding(watcher);
}

bool KnownBase::isLookedAt() const {
	return std::ranges::any_of(watchers, [](const auto& watcher) { return watcher->isLooking(); });
}

bool KnownBase::isSeen() const {
	return std::ranges::any_of(watchers, [](const auto& watcher) { return watcher->looks && watcher->isLooking(); });
}

void KnownBase::tellWatchers() {
	std::erase_if(watchers, [](const auto& watcher) { return !watcher->bound; });
	for (const auto& watcher : std::vector(watchers))
		if (watcher->isLooking()) the<Errors>().guard(watcher->show);
}

// ---- Orders ----

bool KnownBase::give(Deal deal) {
	if (!isKnown() && (deal.price || deal.stands || deal.question)) {
		if (the<GameNet>().isOpen(deal.message)) return false;
		// The question to the player comes as soon as there is something to ask about.
		const bool waits = bool(deal.question);
		ask();
		if (!waits) return false;
		// Whoever has gone elsewhere by then isn't asked any more.
		deal.question = [question = std::move(deal.question), visit = the<ModulesManager>().visit()] {
			return visit == the<ModulesManager>().visit() ? question() : AlertRequest{};
		};
		return hold(Price(unknownPrice), std::move(deal));
	}
	if (!deal.question) {
		const Price agreed = deal.price ? deal.price() : Price();
		return giveAt(agreed, std::move(deal));
	}
	if (the<GameNet>().isOpen(deal.message)) return false;
	askPlayer(std::move(deal), false);
	return true;
}

bool KnownBase::giveAt(const Price& agreed, Deal deal) {
	if (the<GameNet>().isOpen(deal.message)) return false;
	if ((deal.price || deal.stands) && !isCurrent()) {
		ask();
		return hold(agreed, std::move(deal));
	}
	if (deal.stands && !deal.stands()) {
		mirevale::refuse("这里刚刚有了变化，请再看一看");
		return false;
	}
	if (deal.price && !deal.price().isWithin(agreed)) {
		askPlayer(std::move(deal), true);
		return true;
	}
	return Orders::order(std::move(deal));
}

bool KnownBase::hold(const Price& agreed, Deal deal) {
	const auto isIt = [&](const auto& other) { return other.second.message == deal.message; };
	if (!isAsked || std::ranges::any_of(held, isIt)) return false;
	held.emplace_back(agreed, std::move(deal));
	return true;
}

void KnownBase::askPlayer(Deal deal, bool again) {
	const Price price = deal.price ? deal.price() : Price();
	AlertRequest request =
	    deal.question ? deal.question() : AlertRequest{.content = fmt::format("现在需要{}，是否继续？", price.text())};
	// What is out of date will be known by the time of the answer.
	if (!isCurrent()) ask();
	if (request.content.empty() && request.lines.empty()) return;
	// Who doesn't want to be asked hasn't agreed to more.
	if (again) request.tickKey.clear();
	if (!request.tickKey.empty()) askAt(price.amount(), request);
	request.confirm = [this, alive = lifetime(), price, deal = std::move(deal)] {
		if (!alive.expired()) giveAt(price, deal);
	};
	the<Alert>().showAlert(std::move(request));
}

} // namespace mirevale
