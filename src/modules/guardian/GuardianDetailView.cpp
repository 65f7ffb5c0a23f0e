/*
 * Shows a guardian next to what its growth would bring, with a page each for level, star and
 * refinement. An entry of 0 means the guardian that fights, another the protector of that entry.
 * The screen keeps a copy of what it drew last in shown, and show compares each new list with it
 * to find out what changed. Previews come as events: each goes to overDrive, but fills the panels
 * only if it fits the open page and the shown guardian.
 */
#include "modules/guardian/GuardianDetailView.h"

#include "common/AudioManager.h"
#include "common/Message.h"
#include "common/PowerCounter.h"
#include "modules/guardian/GuardianController.h"
#include "modules/guardian/GuardianSelectView.h"

namespace mirevale::guardian {

GuardianDetailView::GuardianDetailView()
    : ScreenView("guardian/guardianDetailView.xml", {.tab = 3})
    , carousel(*root, [this](int sign) { choose(static_cast<GuardianInfo::Page>(sign)); })
    , figure(find<GuardianFigure>("figure"))
    , before(find<GuardianInfo>("before"))
    , after(find<GuardianInfo>("after"))
    , overDrive(make<GuardianOverDrive>()) {
	find("overDrive")->add(overDrive);
	overDrive->setPosition(find("overDrive")->size().width / 2, find("overDrive")->size().height / 2);
	onTap("changeBtn", [this] { open<GuardianSelectView>(entry, true); });
	// Entry 0 ends the protection. The screen stays open until a list arrives in which nobody
	// protects this entry, and then goes back.
	onTap("downBtn", [this] { GuardianController::getInstance().request58002(shown, 0); });

	listen(GuardianEventType::DEFAULT_UPDATE, [this] {
		if (!isShown()) return;
		// One that protects no more has left its place.
		if (!guardian()) return back();
		// What another star or stage takes was asked for with the step itself.
		if (show() && page == GuardianInfo::Level) overDrive->turnTo(page);
	});
	listen(GuardianEventType::UP_LEVEL_INFO, [this](const UpLevelPreview& preview) {
		if (!isShown()) return;
		overDrive->setLevelInfo(preview);
		if (page != GuardianInfo::Level || preview.guardian.key != shown.key) return;
		after->setInfo(preview.guardian);
		showAfter(preview.full);
	});
	listen(GuardianEventType::UP_STAR_INFO, [this](const UpStarPreview& preview) {
		if (!isShown()) return;
		overDrive->setStarInfo(preview);
		if (page != GuardianInfo::Star || preview.guardian.key != shown.key) return;
		after->setInfo(preview.guardian);
		showAfter(preview.full);
	});
	listen(GuardianEventType::UP_KAMI_INFO, [this](const UpKamiPreview& preview) {
		if (!isShown()) return;
		overDrive->setKamiInfo(preview);
		if (page != GuardianInfo::Kami || preview.guardian != shown.key) return;
		find<PowerCounter>("power")->show(preview.fight_num);
		// On this page both panels are filled from the answer, which is why show and choose leave
		// the first one alone here.
		before->setInfo(preview.pre);
		after->setInfo(preview.after);
		showAfter(preview.exp_need == 0);
	});
	listen(GuardianEventType::GUARDIAN_GROWN, [this](const Key& key, bool good) {
		if (!isShown() || key != shown.key) return;
		// After a success the guardian itself is on its way.
		good ? celebrate() : overDrive->turnTo(page);
	});
}

const GuardianVo* GuardianDetailView::guardian() const {
	const auto& model = GuardianController::getInstance().model;
	return entry == 0 ? model.guardian_on_fight() : model.protector(entry);
}

void GuardianDetailView::onEnter() {
	ScreenView::onEnter();
	find("downBtn")->setVisible(entry != 0);
	auto change = find("changeBtn");
	// The change button moves to the side only when the down button stands next to it.
	change->setPosition(entry == 0 ? 320.f : 264.f, change->position().y);
	overDrive->resetView();
	// With the copy emptied, show takes the guardian for another one: the power counter starts
	// afresh, and growth since the last visit isn't celebrated.
	shown = {};
	show();
	if (guardian()) choose(GuardianInfo::Level);
	// What is known already is on screen by now; the answer to this brings it up to date through
	// DEFAULT_UPDATE.
	GuardianController::getInstance().request58001();
}

bool GuardianDetailView::show() {
	const auto* now = guardian();
	if (!now) return false;
	auto growth = [](const GuardianVo& each) {
		return std::tuple(each.key, each.level, each.exp, each.star_lv, each.kami_lv, each.kami_exp);
	};
	// These comparisons need the old copy, so they have to stand before shown is overwritten. More
	// exp alone counts as changed but not as grown; a step from level 4 to 5 is both.
	bool changed = growth(*now) != growth(shown), another = now->key != shown.key;
	bool grown = now->key == shown.key &&
	             (now->level > shown.level || now->star_lv > shown.star_lv || now->kami_lv > shown.kami_lv);
	shown = *now;
	figure->setInfo(shown);
	if (grown) {
		figure->rejoice();
		Message::getInstance().pause(0.9);
		the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
	}
	setText("title", shown.name);
	auto power = find<PowerCounter>("power");
	if (another) power->reset();
	power->show(shown.fight_num);
	// With 3 stars, the first three are opaque and the other four faint.
	for (int star = 1; star <= 7; ++star)
		find("header")->find(fmt::format("star{}", star))->setOpacity(star <= shown.star_lv ? 255 : 50);
	overDrive->setGuardian(shown);
	if (page != GuardianInfo::Kami) before->setInfo(shown);
	return changed;
}

void GuardianDetailView::choose(GuardianInfo::Page newPage) {
	page = newPage;
	carousel.turnTo(page);
	before->turnTo(page);
	after->turnTo(page);
	// Takes away the full sign of the page before; the answer for the new page decides about it
	// again.
	showAfter(false);
	if (page != GuardianInfo::Kami) before->setInfo(shown);
	// Asks for the preview of this page, whose answer then fills the second panel.
	overDrive->turnTo(page);
}

void GuardianDetailView::showAfter(bool full) {
	after->setVisible(!full);
	find("full")->setVisible(full);
}

void GuardianDetailView::celebrate() {
	// Only the gifts fly at this point. The figure rejoices later, in show, when the new list
	// proves that a level, star or stage was gained.
	overDrive->flyTo(figure->toScreen({100, 100}));
	the<AudioManager>().playEffect("sounds/equip.ogg");
}

} // namespace mirevale::guardian
