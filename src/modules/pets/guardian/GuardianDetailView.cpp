#include "modules/pets/guardian/GuardianDetailView.h"

#include "modules/pets/guardian/GuardianSelectView.h"
#include "player/GuardianController.h"
#include "ui/AudioManager.h"
#include "ui/Message.h"
#include "ui/PowerCounter.h"

namespace mirevale::guardian {

GuardianDetailView::GuardianDetailView()
    : ScreenView("guardian/guardianDetailView.xml", {.tab = 3})
    , carousel(*root, [this](int sign) { choose(static_cast<GuardianInfo::Page>(sign)); })
    , figure(find<GuardianFigure>("figure"))
    , before(find<GuardianInfo>("before"))
    , after(find<GuardianInfo>("after"))
    , overDrive(make<GuardianOverDrive>(figure)) {
	find("overDrive")->add(overDrive);
	overDrive->setPosition(find("overDrive")->size().width / 2, find("overDrive")->size().height / 2);
	onTap("changeBtn", [this] { open<GuardianSelectView>(entry, true); });
	onTap("downBtn", [this] { the<GuardianController>().protect(shown.key, 0); });

	keep(the<GuardianController>().guardians.watch([this] { return isShown(); },
	                                               [this](const GuardianTeam&) {
		                                               // One that protects no more has left its place.
		                                               const auto* now = guardian();
		                                               now ? show(*now) : back();
	                                               }));
	auto isOpen = [this](GuardianInfo::Page which) { return [this, which] { return isShown() && page == which; }; };
	auto showNext = [this](const auto& next) {
		if (next.guardian) after->setInfo(*next.guardian);
		showAfter(next.full());
	};
	keep(overDrive->level.watch(isOpen(GuardianInfo::Level), showNext));
	keep(overDrive->star.watch(isOpen(GuardianInfo::Star), showNext));
	keep(overDrive->kami.watch(isOpen(GuardianInfo::Kami), [this](const UpKamiPreview& next) {
		find<PowerCounter>("power")->show(next.fight_num);
		before->setInfo(next.pre);
		after->setInfo(next.after);
		showAfter(next.exp_need() == 0);
	}));
}

const GuardianVo* GuardianDetailView::guardian() const {
	const auto& known = the<GuardianController>().guardians;
	return !known ? nullptr : entry == 0 ? known->fighting() : known->protector(entry);
}

void GuardianDetailView::onEnter() {
	ScreenView::onEnter();
	find("downBtn")->setVisible(entry != 0);
	auto change = find("changeBtn");
	change->setPosition(entry == 0 ? 320.f : 264.f, change->position().y);
	overDrive->resetView();
	shown = {};
	page = GuardianInfo::Level;
	if (const auto* now = guardian()) {
		show(*now);
		choose(GuardianInfo::Level);
	}
	the<GuardianController>().guardians.ask();
}

void GuardianDetailView::show(const GuardianVo& now) {
	const bool another = now.key != shown.key;
	const bool grown =
	    !another && (now.level > shown.level || now.star_lv > shown.star_lv || now.kami_lv > shown.kami_lv);
	shown = now;
	figure->setInfo(shown);
	if (grown) {
		figure->rejoice();
		the<Message>().pause(0.9);
		the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	}
	setText("title", shown.name);
	auto power = find<PowerCounter>("power");
	if (another) power->reset();
	power->show(shown.fight_num);
	for (int star = 1; star <= 7; ++star)
		find("header")->find(fmt::format("star{}", star))->setOpacity(star <= shown.star_lv ? 255 : 50);
	overDrive->setGuardian(shown);
	if (page != GuardianInfo::Kami) before->setInfo(shown);
	if (another) overDrive->turnTo(page);
}

void GuardianDetailView::choose(GuardianInfo::Page newPage) {
	page = newPage;
	carousel.turnTo(page);
	before->turnTo(page);
	after->turnTo(page);
	showAfter(false);
	if (page != GuardianInfo::Kami) before->setInfo(shown);
	overDrive->turnTo(page);
}

void GuardianDetailView::showAfter(bool full) {
	after->setVisible(!full);
	find("full")->setVisible(full);
}

} // namespace mirevale::guardian
