#include "modules/social/marriage/CoupleGetView.h"

#include "modules/social/marriage/CoupleSendView.h"
#include "modules/social/marriage/FlowerFallView.h"
#include "modules/social/marriage/marriage_lang.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/SecondTap.h"
#include "ui/sparkBurst.h"

namespace mirevale::marriage {

namespace {
enum Kind { Simple = 1, Fine, Finest };
} // namespace

CoupleGetView::CoupleGetView()
    : PopupView("marriage/coupleGetView.xml") {
	onTap("confirmBtn", [this] { close(); });
	onTap("sendBtn", [this] {
		const Admirer sender = unseen.front().sender;
		close();
		open<CoupleSendView>(sender);
	});
}

void CoupleGetView::take(Flowers flowers) {
	unseen.push_back(std::move(flowers));
	comesBack.wanted = true;
	if (!isShown()) open<CoupleGetView>();
}

void CoupleGetView::close() {
	unseen.pop_front();
	comesBack.wanted = !unseen.empty();
	onExit();
	if (unseen.empty()) return;
	open<CoupleGetView>();
	for (const char* name : {"confirmBtn", "sendBtn"}) SecondTap::hasChanged(*find(name));
}

void CoupleGetView::onEnter() {
	if (!comesBack.wanted) return onExit();
	const auto& [sender, kind, words] = unseen.front();
	const auto* role = mainRole();
	setText("receiver", formatText(marriage_lang.list("message")[4], role ? role->name : ""));
	setText("words", "　　" + words);
	setText("sender", sender.name);
	find<Picture>("flower")->setPath(fmt::format("couple/res/flower{}.png", std::clamp<int>(kind, Simple, Finest)));
	PopupView::onEnter();
	auto panel = find("panel");
	panel->stopActions();
	if (kind == Finest) the<FlowerFallView>().play();
	if (kind != Fine && kind != Finest) return showPanel();
	panel->setVisible(false);
	constexpr int frames = 6;
	constexpr double each = 0.16, rest = 0.3;
	rose = UITools::createAnimate("couple/rose", "Rose_000", 0, frames - 1, {.delay = each});
	rose->setPosition(320, 560);
	rose->setScale(1.5f);
	root->add(rose, 1);
	root->after(frames * each + rest, [this] { showPanel(); });
}

void CoupleGetView::showPanel() {
	the<AudioManager>().playEffect("sounds/ui_card_get.ogg");
	if (rose) rose->run(sequence(together(fadeOut(0.4), scaleTo(0.4, 2)), removeSelf()));
	auto panel = find("panel");
	panel->setVisible(true);
	panel->setScale(0.2f);
	panel->run(eased(Ease::ExponentialOut, scaleTo(1, 1)));
	auto sparks = sparkBurst({255, 160, 190});
	sparks->setPosition(320, 700);
	root->add(sparks, 2);
}

void CoupleGetView::onExit() {
	root->stopActions();
	if (rose) rose->remove();
	rose.reset();
	PopupView::onExit();
}

} // namespace mirevale::marriage
