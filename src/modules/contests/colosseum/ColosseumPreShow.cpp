/*
 * Plays a short entrance of two players and then hands over to whoever opened it. setInfo fills
 * both sides and keeps the function, onEnter puts the nodes at their starts and sets the timers,
 * and the last timer closes the popup and calls the function. Leaving earlier drops the function.
 */
#include "modules/contests/colosseum/ColosseumPreShow.h"

#include "language/formatText.h"
#include "player/FashionUtils.h"
#include "ui/AudioManager.h"

namespace mirevale::colosseum {

namespace {
constexpr double ENTER_TIME = 0.5, BURST_TIME = 0.3, STOP_TIME = 1;
} // namespace

ColosseumPreShow::ColosseumPreShow()
    : PopupView("colosseum/preShow.xml") {}

void ColosseumPreShow::setInfo(const MatchReplay::Player& attacker, const MatchReplay::Player& defender,
                               std::function<void()> newCallback) {
	show("player1", attacker);
	show("player2", defender);
	callback = std::move(newCallback);
}

void ColosseumPreShow::show(const char* panel, const MatchReplay::Player& player) {
	auto node = find(panel);
	node->find<Label>("name")->setText(player.name);
	node->find<Label>("power")->setText(formatText("战力：%s", player.fight_num));
	auto figure = node->find<Picture>("figure");
	figure->setPath(FashionUtils::getHeadByType(player.fashion_type, player.job));
	// Brings figures of different sizes to one height: a picture 520 high is scaled by 0.5. The
	// path has to be set first, and the lower bound of 1 prevents a division by zero.
	constexpr float height = 260;
	figure->setScale(height / std::max(1.f, figure->size().height));
}

void ColosseumPreShow::onEnter() {
	PopupView::onEnter();
	auto left = find("player1"), right = find("player2"), vs = find("vs"), line = find("line");
	for (const auto& node : {left, right, vs, line}) node->stopActions();
	left->setPosition(-200, 530);
	right->setPosition(900, 607);
	left->run(eased(Ease::SineInOut, moveTo(ENTER_TIME, {190, 530})));
	right->run(eased(Ease::SineInOut, moveTo(ENTER_TIME, {458, 607})));
	vs->setScale(2);
	line->setScale(0.1f);
	for (const auto& node : {vs, line}) {
		node->setVisible(false);
		node->after(ENTER_TIME / 2, [node = node.get()] {
			node->setVisible(true);
			node->run(scaleTo(BURST_TIME, 1));
		});
	}
	root->after(ENTER_TIME / 2, [] { the<AudioManager>().playEffect("sounds/equip.ogg"); });
	// The signs appear at 0.25, the players stand at 0.5, and this runs at 1.25.
	root->after(ENTER_TIME / 2 + STOP_TIME, [this] {
		// Taken out before onExit, which would clear it, and called after it, so that the popup is
		// gone when the next step begins.
		auto then = std::exchange(callback, nullptr);
		onExit();
		if (then) then();
	});
}

void ColosseumPreShow::onExit() {
	callback = nullptr;
	PopupView::onExit();
}

} // namespace mirevale::colosseum
