#include "modules/social/redPacket/RedPacketView.h"

#include "core/CoreEvents.h"
#include "modules/social/redPacket/RedPacketController.h"
#include "modules/social/redPacket/redPacket_lang.h"
#include "player/RoleUtils.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"
#include "ui/runTo.h"
#include "ui/sparkBurst.h"
#include "ui/tell.h"

namespace mirevale::redPacket {

namespace {
constexpr Vec2 buttonPlace{324, 615};
constexpr double turn = 0.2, flight = 0.3;
constexpr int turns = 3, grabId = 64151;

} // namespace

RedPacketView::RedPacketView()
    : PopupView("redPacket/redPacketView.xml")
    , senderPlace(find("panel2")->position())
    , grabbers(
          64152, [this](MessageWriter& question) { question.write<"h">(packet.pkey); }, redPacket_lang)
    , orders(redPacket_lang)
    , rows(find<ScrollView>("grabbers"), "redPacket/redPacketItem.xml") {
	onTap("qiangBtn", [this] { fly(); });
	onTap("otherBtn", [this] {
		grabbers.ask();
		rows.show(0, nullptr);
		setText("totalNumTxt", "");
		find("panel3")->setVisible(true);
		find("panel1")->setVisible(false);
	});
	keep(grabbers.watch([this] { return isShown() && find("panel3")->visible(); },
	                    [this](const Grabbers& now) { showGrabbers(now); }));
	// The answer may have been lost with the link: the list of those who grabbed tells it.
	listen(ASK_ANEW, [this] {
		if (isShown() && grabbing && !Orders::isOrdering(grabId)) showResult(false);
	});
}

void RedPacketView::setInfo(const RedPacketVo& newPacket) {
	// Another packet takes the place of the open one, which is done with.
	if (flies) grab();
	if (holds) the<RedPacketController>().finished(packet.packetType);
	packet = newPacket;
	holds = true;
	find<Picture>("vip")->setPath(fmt::format("icon/vip/vip{}.png", packet.vip));
	find("vip")->setVisible(packet.vip > 0);
	find<Picture>("head")->setPath(RoleUtils::headOf(packet.sex));
	setText("name", packet.name);
}

void RedPacketView::onEnter() {
	// One that is done with doesn't come back with an earlier screen.
	if (!holds) return onExit();
	PopupView::onEnter();
	grabbing = false;
	auto button = find("qiangBtn"), sender = find("panel2");
	for (auto& node : {button, sender}) node->stopActions();
	button->setPosition(buttonPlace);
	button->setOpacity(255);
	button->setScale(1);
	button->setVisible(true);
	button->setTouchable(true);
	sender->setPosition(senderPlace);
	for (const char* name : {"panel1", "panel3"}) find(name)->setVisible(false);
}

void RedPacketView::onExit() {
	PopupView::onExit();
	// Who has pressed it gets a share, whether the flight was seen or not.
	if (flies) grab();
	for (const char* name : {"qiangBtn", "panel2"}) find(name)->stopActions();
	if (std::exchange(holds, false)) the<RedPacketController>().finished(packet.packetType);
}

void RedPacketView::fly() {
	flies = true;
	auto button = find("qiangBtn");
	button->setTouchable(false);
	std::vector<Action> flips;
	for (int i = 0; i < turns; ++i) {
		flips.push_back(scaleTo(turn, {0, 1}));
		flips.push_back(scaleTo(turn, {1, 1}));
	}
	flips.push_back(together(fadeOut(flight), moveTo(flight, {320, 900})));
	flips.push_back(call([this] { grab(); }));
	button->run(sequence(std::move(flips)));
	find("panel2")->run(sequence(delay(2 * turn * turns), moveBy(flight, {0, 300})));
}

void RedPacketView::grab() {
	flies = false;
	find("qiangBtn")->setVisible(false);
	auto isSeen = [this, key = packet.pkey] { return isShown() && key == packet.pkey; };
	grabbing = orders.order({.message = MessageWriter(grabId).write<"h">(packet.pkey),
	                         .done =
	                             [this, isSeen](MessageReader& answer) {
		                             const int diamonds = answer.read<"h">();
		                             if (!isSeen()) return tell(fmt::format("抢到红包：{}钻石", diamonds));
		                             showResult(true);
		                             celebrate(diamonds);
	                             },
	                         .refused =
	                             [this, isSeen](int code) {
		                             constexpr int empty = 0;
		                             if (isSeen()) showResult(false);
		                             refuse(code == empty ? "手太慢，红包被抢光啦~" : "今日红包领取次数已达上限");
	                             }});
	if (!grabbing) showResult(false);
}

void RedPacketView::celebrate(int diamonds) {
	constexpr int words = 6;
	setText("desTxt", std::string(redPacket_lang.list("describe")[word]));
	word = word % words + 1;
	runTo(*find<Label>("diaNumTxt"), 0, diamonds);
	the<AudioManager>().playEffect("sounds/coin_cat.ogg");
	auto amount = find("amount");
	lightBurst(*amount->parent(), amount->position(), 2);
	auto sparks = sparkBurst();
	sparks->setPosition(amount->position());
	amount->parent()->add(sparks, 1);
}

void RedPacketView::showResult(bool won) {
	grabbing = false;
	find("panel1")->setVisible(true);
	for (const char* name : {"desTxt", "amount"}) find(name)->setVisible(won);
}

void RedPacketView::showGrabbers(const Grabbers& now) {
	setText("totalNumTxt", fmt::format("共{}钻", now.total));
	rows.show(now.all.size(), [&](Node& row, size_t i) {
		const auto& who = now.all[i];
		row.find<Picture>("head")->setPath(RoleUtils::headOf(who.sex));
		row.find<Label>("name")->setText(who.name);
		row.find<Label>("diamonds")->setText(std::to_string(who.diaNum));
		row.find("luckyImg")->setVisible(who.best != 0);
	});
}

} // namespace mirevale::redPacket
