#include "modules/social/marriage/CoupleGetView.h"

#include "modules/social/marriage/CoupleSendView.h"
#include "modules/social/marriage/FlowerFallView.h"
#include "modules/social/marriage/marriage_lang.h"
#include "player/RoleController.h"
#include "ui/AudioManager.h"
#include "ui/sparkBurst.h"

namespace mirevale::marriage {

namespace {
enum Kind { Simple = 1, Fine, Finest };
} // namespace

CoupleGetView::CoupleGetView()
    : PopupView("marriage/coupleGetView.xml") {
	onTap("confirmBtn", [this] { close(); });
	onTap("sendBtn", [this] {
		close();
		open<CoupleSendView>(sender);
	});
}

void CoupleGetView::setInfo(const Admirer& newSender, int newKind, const std::string& words) {
	if (isShown()) onExit();
	comesBack.wanted = true;
	sender = newSender;
	kind = newKind;
	const auto* role = mainRole();
	setText("receiver", formatText(marriage_lang.list("message")[4], role ? role->name : ""));
	setText("words", "　　" + words);
	setText("sender", sender.name);
	find<Picture>("flower")->setPath(fmt::format("couple/res/flower{}.png", std::clamp<int>(kind, Simple, Finest)));
}

void CoupleGetView::close() {
	comesBack.wanted = false;
	onExit();
}

void CoupleGetView::onEnter() {
	if (!comesBack.wanted) return onExit();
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
