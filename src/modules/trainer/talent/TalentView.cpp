#include "modules/trainer/talent/TalentView.h"

#include "config/Talent.h"
#include "modules/trainer/figure/OthersController.h"
#include "modules/trainer/talent/TalentController.h"
#include "modules/trainer/talent/talent_lang.h"
#include "player/FashionUtils.h"
#include "player/PetController.h"
#include "player/RoleUtils.h"
#include "ui/AudioManager.h"
#include "ui/CustomTabbar.h"
#include "ui/tell.h"

namespace mirevale::talent {

namespace {

constexpr int pages = 3, perRow = 4;

std::string text(int number, const TextValue& value) { return formatText(talent_lang.list("msg")[number], value); }

/// What their trainer has learned belongs to the pets, and not all of it counts as power.
void askForPets() { the<PetController>().pets.ask(); }

} // namespace

TalentView::TalentView()
    : ScreenView("talent/talentView.xml", {.tab = 3})
    , others(51010, 38011) {
	find<CustomTabbar>("tabs")->setCallback([this](int tab) {
		page = tab;
		selected = 0;
		drawPage();
	});
	onTap("Button_lvUp", [this] { learn(); });
	onTap("Button_reset", [this] { reset(); });
	shows(the<TalentController>().talents, [this](const TalentTree& now) {
		if (mode == Own) update(now);
	});
	for (auto& binding :
	     others.watch([this] { return isShown() && mode == Others; }, [this] { update(*others.now()); }))
		keep(std::move(binding));
}

void TalentView::setInfo(Mode newMode) {
	mode = newMode;
	tree = {};
	page = 1;
	selected = 0;
}

void TalentView::onEnter() {
	find<CustomTabbar>("tabs")->changeState(page);
	find("own")->setVisible(mode == Own);
	find("owner")->setVisible(mode == Others);
	drawPage();
	ScreenView::onEnter();
	if (mode == Others) showOwner();
}

void TalentView::showOwner() {
	const auto& other = the<figure::OthersController>().player;
	auto picture = find<Picture>("ownerPic");
	picture->setPath(FashionUtils::getHeadByType(other.fashion_type, other.job));
	constexpr float small = 0.64f;
	picture->setScale(small * FashionUtils::getScale(other.fashion_type));
	setText("ownerName", RoleUtils::formatRoleLevel(other) + " " + other.name);
	others.askAnew();
}

void TalentView::update(const TalentTree& news) {
	const auto before = std::exchange(tree, news);
	drawPage();
	const auto* talent = chosen();
	if (!talent || !before.pages.contains(page)) return;
	const auto& old = before.pages.at(page);
	if (auto found = old.find(selected); found == old.end() || found->second.lv >= talent->lv) return;
	items[selected]->shine();
	the<AudioManager>().playEffect("sounds/ui_equip_rankup.ogg");
}

void TalentView::drawPage() {
	const auto found = tree.pages.find(page);
	const auto talents = found == tree.pages.end() ? std::map<int, TalentVo>() : found->second;
	auto grid = find<ScrollView>("grid");
	constexpr Size cell{128, 112};
	const int rows = talents.empty() ? 1 : (talents.rbegin()->first - 1) / perRow + 1;
	const float height = std::max(grid->size().height, cell.height * static_cast<float>(rows));
	grid->setInnerSize({grid->size().width, height});
	for (auto& [pos, item] : items) item->setVisible(talents.contains(pos));
	for (const auto& [pos, talent] : talents) {
		auto& item = items[pos];
		if (!item) {
			item = make<TalentItem>();
			grid->add(item);
			UITools::initListTap(item, grid, [this, pos] {
				if (mode == Own) select(pos);
			});
		}
		const auto column = static_cast<float>((pos - 1) % perRow), row = static_cast<float>((pos - 1) / perRow);
		// Fewer rows than fit stand in the middle.
		const float top = height - (height - cell.height * static_cast<float>(rows)) / 2;
		item->setPosition(grid->size().width / 2 + (column - 1.5f) * cell.width, top - (row + 0.5f) * cell.height);
		item->setInfo(talent);
		item->setSelect(pos == selected);
	}
	constexpr const char* labels[] = {"pointAtt", "pointDef", "pointCom"};
	for (int number = 1; number <= pages; ++number)
		setText(labels[number - 1], formatText(talent_lang.list("num")[number], tree.pointsOf(number)));
	setText("pointRest", formatText(talent_lang.list("num")[pages + 1], tree.rest));
	showDetail();
}

void TalentView::select(int pos) {
	if (pos == selected) return;
	if (items.contains(selected)) items[selected]->setSelect(false);
	selected = pos;
	items[selected]->setSelect(true);
	showDetail();
}

const TalentVo* TalentView::chosen() const {
	auto found = tree.pages.find(page);
	if (found == tree.pages.end()) return nullptr;
	auto talent = found->second.find(selected);
	return talent == found->second.end() ? nullptr : &talent->second;
}

void TalentView::showDetail() {
	const auto* talent = chosen();
	find("detail")->setVisible(talent);
	find("hint")->setVisible(!talent);
	const bool canLearn = talent && !talent->isHighest();
	find("Button_lvUp")->setVisible(canLearn);
	// Alone it stands in the middle.
	auto resetBtn = find("Button_reset");
	resetBtn->setPosition(resetBtn->parent()->size().width / 2 - (canLearn ? 150.f : 0.f), resetBtn->position().y);
	if (!talent) return;
	const auto& row = Config::Talent[talent->id];
	find<TalentItem>("copy")->setInfo(*talent, true);
	setText("talentName", row.name);
	setText("talentPro", talent->isActive ? row.desc : std::string(talent_lang.list("msg")[6]));
	const bool grows = !talent->isHighest();
	setText("talentNextName", grows ? std::string(talent_lang.list("msg")[7]) : "");
	setText("talentNextPro", grows ? Config::Talent[talent->idNext].desc : "");
}

void TalentView::learn() {
	const auto* talent = chosen();
	if (!talent) return;
	if (talent->isBlocked()) return refuse(text(1, Config::Talent[talent->idFront].name));
	the<TalentController>().talents.order({.message = MessageWriter(51001).write<"i">(talent->id), .done = askForPets});
}

void TalentView::reset() {
	auto& talents = the<TalentController>().talents;
	// What is being learned makes it dearer.
	if (!talents.isCurrent()) return talents.ask();
	int spent = 0;
	for (int number = 1; number <= pages; ++number) spent += tree.pointsOf(number);
	if (spent == 0) return refuse(talent_lang.list("msg")[3]);
	talents.order({.message = MessageWriter(51002),
	               .price = [](const TalentTree& now) { return Price(now.cost); },
	               .question = [](const TalentTree& now) { return AlertRequest{.content = text(2, now.cost)}; },
	               .done = askForPets});
}

} // namespace mirevale::talent
