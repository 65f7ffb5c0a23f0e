#include "ui/Known.h"

#include "core/CoreEvents.h"
#include "core/display.h"
#include "engine/base/Errors.h"
#include "ui/ModulesManager.h"
#include "ui/RefusedAnswer.h"
#include "ui/tell.h"

namespace mirevale {

namespace {
/// The price that a player has agreed to who hasn't seen any yet.
constexpr int64_t unknownPrice = -1;

bool isSame(const MessageWriter& one, const MessageWriter& other) {
	return one.id() == other.id() && one.body() == other.body();
}
} // namespace

KnownBase::KnownBase(int newId, Question newQuestion, const TextTable& newTexts, std::string_view newResults)
    : Orders(newTexts, newResults)
    , id(newId)
    , question(std::move(newQuestion)) {
	the<GameNet>().RegisterMsgOperate(id, this, [this] { told(the<GameNet>().message()); });
	listen(ASK_ANEW, [this] {
		++changes;
		askAgain();
	});
}

KnownBase::~KnownBase() {
	if (auto* net = Singletons::current().find<GameNet>()) net->forgetHandlers(this);
}

// ---- The question ----

bool KnownBase::isAsking() const {
	const auto& net = the<GameNet>();
	return asked && asked->link == net.links() && net.now() - asked->time <= Answers::patience;
}

void KnownBase::ask() {
	auto& net = the<GameNet>();
	wasAsked = true;
	if (isAsking()) {
		// The answer on its way may already be out of date, unless this is the same moment. Behind an order it counts
		// for nothing until that one is answered, which may never happen.
		const bool isNews = asked->time != net.now() || asked->changes != changes || asked->isBehindOrder;
		if (!isNews || std::exchange(isWanted, true)) return;
		// If it never comes, the next question goes out without it.
		constexpr double moment = 0.1;
		the<Display>().AIR_GROUP->after(asked->time + Answers::patience + moment - net.now(),
		                                [this, alive = lifetime()] {
			                                if (!alive.expired() && std::exchange(isWanted, false)) askAgain();
		                                });
		return;
	}
	isWanted = false;
	// Orders that wait for an answer which hasn't come are forgotten by now.
	if (asked) {
		held.clear();
		unseen.clear();
	}
	MessageWriter message(id);
	if (question) question(message);
	if (net.SendToGame(message))
		asked = {net.now(), net.links(), changes};
	else
		asked.reset();
}

void KnownBase::told(MessageReader& answer) {
	const auto answered = std::exchange(asked, std::nullopt);
	// What the server tells by itself is kept up to date, too.
	wasAsked = true;
	// Whoever wanted it may have gone meanwhile.
	if (std::exchange(isWanted, false)) askAgain();
	if (answered && answered->changes < droppedUntil) return;
	// What was asked before the latest order is older than what that one's answer has told.
	const bool isOld = answered && (answered->isBehindOrder || answered->changes != changes);
	if (isOld && isKnown()) return;
	try {
		read(answer);
	} catch (const RefusedAnswer& refusal) {
		return refuse(refusal.code);
	}
	if (!isOld) {
		currentSince = changes;
		unseen.clear();
	}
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
	if (wasAsked && (!held.empty() || isLookedAt())) ask();
}

bool KnownBase::isTooEarly(const MessageWriter& order) const {
	const auto isOrder = [&](const auto& each) { return isSame(each, order); };
	return Orders::isTooEarly(order) || (isAsking() && std::ranges::any_of(unseen, isOrder));
}

void KnownBase::ordered() {
	++changes;
	// The server answers this behind the order, so that both come at once.
	askAgain();
	if (asked && asked->changes == changes) asked->isBehindOrder = true;
	// What came of it is shown though an answer is lost, also by the bag and others that go by answers.
	the<Display>().AIR_GROUP->after(Answers::patience, [this, alive = lifetime(), before = changes] {
		if (alive.expired() || !isLookedAt() || isCurrent() || changes > before + 1) return;
		askAgain();
		fire(ORDER_ANSWERED, id);
	});
}

void KnownBase::orderEnded(const MessageWriter& order) {
	const bool isAsked = isAsking() && asked->changes == changes;
	++changes;
	if (isAsked) {
		// Its answer is as new as all that was told until now.
		asked = {the<GameNet>().now(), asked->link, changes};
		isWanted = false;
	} else {
		askAgain();
	}
	if (isAsking()) unseen.push_back(order);
}

// ---- Who looks ----

Binding KnownBase::watch(std::function<bool()> looks, std::function<void()> show) {
	auto watcher = std::make_shared<Watcher>();
	watcher->looks = std::move(looks);
	watcher->show = std::move(show);
	watchers.push_back(watcher);
	return Binding(watcher);
}

bool KnownBase::isLookedAt() const {
	return std::ranges::any_of(watchers, [](const auto& watcher) { return watcher->bound && watcher->looks(); });
}

void KnownBase::tellWatchers() {
	std::erase_if(watchers, [](const auto& watcher) { return !watcher->bound; });
	for (const auto& watcher : std::vector(watchers))
		if (watcher->bound && watcher->looks()) the<Errors>().guard(watcher->show);
}

// ---- Orders ----

bool KnownBase::give(Deal deal) {
	if (!isKnown() && (deal.price || deal.stands || deal.question)) {
		if (Orders::isTooEarly(deal.message)) return false;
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
	if (isTooEarly(deal.message)) return false;
	askPlayer(std::move(deal), false);
	return true;
}

bool KnownBase::giveAt(const Price& agreed, Deal deal) {
	if (isTooEarly(deal.message)) return false;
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
	return Orders::order({std::move(deal.message), std::move(deal.done), std::move(deal.answered)});
}

bool KnownBase::hold(const Price& agreed, Deal deal) {
	if (std::ranges::any_of(held, [&](const auto& other) { return isSame(other.second.message, deal.message); }))
		return false;
	held.emplace_back(agreed, std::move(deal));
	return true;
}

void KnownBase::askPlayer(Deal deal, bool again) {
	// What is out of date will be known by the time of the answer.
	if (!isCurrent()) ask();
	const Price price = deal.price ? deal.price() : Price();
	AlertRequest request =
	    deal.question ? deal.question() : AlertRequest{.content = fmt::format("现在需要{}，是否继续？", price.text())};
	if (request.content.empty() && request.lines.empty()) return;
	// Who doesn't want to be asked hasn't agreed to more.
	if (again) request.tickKey.clear();
	request.confirm = [this, alive = lifetime(), price, deal = std::move(deal)] {
		if (!alive.expired()) giveAt(price, deal);
	};
	the<Alert>().showAlert(std::move(request));
}

} // namespace mirevale
