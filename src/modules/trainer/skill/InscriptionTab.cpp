#include "modules/trainer/skill/InscriptionTab.h"

#include "modules/trainer/skill/InscriptionSelectView.h"
#include "modules/trainer/skill/SkillController.h"
#include "modules/trainer/skill/skill_lang.h"
#include "player/BagController.h"
#include "ui/CustomTabbar.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale::skill {

void markUsable(Node& cell, int inscription) {
	bool usable = inscription != 0 && the<SkillController>().skills().isCanLearn(inscription);
	setMark(cell, usable, {.picture = "bag/res/up.png"});
}

InscriptionTab::InscriptionTab(const char* layout)
    : StudyTab(layout) {
	for (size_t i = 0; i < cells.size(); ++i) {
		cells[i] = find<GoodsItem>(fmt::format("place{}", i + 1));
		cells[i]->setClickFun([this] { choose(); });
	}
	find<CustomTabbar>("levels")->setCallback([this](int newLevel) {
		level = newLevel;
		fill();
	});
	auto look = [this] { return visibleOnScreen(); };
	keep(the<BagController>().items.watch(look, [this](const BagModel&) {
		// What the player has chosen or may be about to press for stays as long as it is there.
		auto left = selection;
		std::ranges::sort(left);
		bool there = std::ranges::includes(getBagInscript(level), left);
		if (there && (chosen || selection.size() == cells.size()))
			showOutcome();
		else
			refill();
	}));
}

void InscriptionTab::fill() {
	refill();
	if (selection.empty()) refuse(skill_lang["content22"]);
}

void InscriptionTab::refill() {
	chosen = false;
	updateView(getBagInscript(level));
}

void InscriptionTab::updateView(std::vector<int> inscriptions) {
	selection = std::move(inscriptions);
	selection.resize(std::min(selection.size(), cells.size()));
	for (size_t i = 0; i < cells.size(); ++i) {
		markUsable(*cells[i], i < selection.size() ? selection[i] : 0);
		if (i >= selection.size()) {
			cells[i]->setEmpty();
			continue;
		}
		const auto& row = Config::Goods[selection[i]];
		cells[i]->setBaseGoodsInfo(selection[i]);
		cells[i]->setGoodsName(Config::Skill[skillOf(selection[i])].name, row.color);
	}
	showOutcome();
}

void InscriptionTab::choose() {
	open<InscriptionSelectView>(getBagInscript(level), selection, [this](std::vector<int> inscriptions) {
		updateView(std::move(inscriptions));
		chosen = true;
	});
}

Vec2 InscriptionTab::middle() const { return find("flying")->fromScreen(find("middle")->toScreen({})); }

bool InscriptionTab::hurry() {
	auto flying = find("flying");
	if (flying->children().empty()) return false;
	flying->stopActions();
	flying->removeChildren();
	return true;
}

void InscriptionTab::gather() {
	auto flying = find("flying");
	for (size_t i = 0; i < selection.size(); ++i) {
		auto copy = make<GoodsItem>();
		copy->setBaseGoodsInfo(selection[i]);
		Vec2 half{cells[i]->size().width / 2, cells[i]->size().height / 2};
		copy->setPosition(flying->fromScreen(cells[i]->toScreen(half)));
		copy->run(
		    sequence(eased(Ease::SineIn, together(moveTo(flight, middle()), scaleTo(flight, 0.3f))), removeSelf()));
		flying->add(copy);
	}
	chosen = false;
	updateView({});
}

} // namespace mirevale::skill
