/*
 * Shows the player held by OthersController: a bar and pages to choose a pet, and one set of cells
 * that serves for the trainer's equipment, the pet's equipment or its runes. Three members decide
 * what is seen: select is the chosen entry, role puts the trainer in its place, and
 * open_stone_type swaps equipment for runes. Taps change one of them and end in showChosen(),
 * which draws the parts again. When the team comes, refresh() rebuilds the bar and the pages and
 * goes through choose(), which also asks for the runes.
 */
#include "modules/figure/OthersInfo.h"

#include "common/Alert.h"
#include "common/ColorUtils.h"
#include "common/Features.h"
#include "common/tell.h"
#include "language/Texts.h"
#include "modules/bag/GoodsUtils.h"
#include "modules/fashion/FashionUtils.h"
#include "modules/figure/FigurePropInfo.h"
#include "modules/figure/OthersController.h"
#include "modules/figure/OthersGuardianDetail.h"
#include "modules/friends/FriendController.h"
#include "modules/magicJewel/MagicJewelVo.h"
#include "modules/pet/PetChangePosView.h"
#include "modules/pet/PetUtils.h"
#include "modules/role/RoleController.h"
#include "modules/role/RoleUtils.h"

namespace mirevale::figure {

namespace {

// Entries of the bar count from 1: the pets are 1 to 6 and the trainer's guardian is 7. Lists are
// indexed with entry - 1.
constexpr int pets = 6, guardianEntry = 7, talentLevel = 60;
/// Around the pet or the trainer; the last is the trainer's alone.
constexpr Vec2 places[] = {{76, 908}, {76, 742}, {76, 576}, {564, 576}, {564, 742}, {564, 908}, {188, 908}};

const OtherPlayer& player() { return the<OthersController>().player; }

void show(const std::optional<guardian::GuardianVo>& guardian) {
	if (guardian) open<OthersGuardianDetail>(*guardian);
}

template <class Map>
auto* at(const Map& map, const typename Map::key_type& key) {
	// The pointer leads into the map itself, so it holds as long as that entry does. A slot with
	// nothing in it gives null.
	auto found = map.find(key);
	return found == map.end() ? nullptr : &found->second;
}

} // namespace

OthersInfo::OthersInfo()
    : ScreenView("figure/othersInfo.xml", {.bar = ScreenFrame::None})
    , bar(find<ScrollView>("bar"))
    , pages(find<PageView>("pages"))
    , runes(
          52010, [this](MessageWriter& message) { askForRunes(message); }, runeNew_lang)
    , foreignRunes(
          38012, [this](MessageWriter& message) { askForRunes(message); }, runeNew_lang) {
	constexpr float between = 104;
	for (int entry = 1; entry <= guardianEntry; ++entry) {
		auto cell = make<pet::PetItem>();
		// Each cell stands in the middle of its 104 wide strip: entry 1 at 52, entry 7 at 676, in
		// an inner width of 728.
		cell->setPosition(between * (static_cast<float>(entry) - 0.5f), bar->size().height / 2);
		cell->setScale(0.92f);
		bar->add(cell);
		team.push_back(cell);
		UITools::initListTap(cell, bar, [this, entry] {
			if (entry == guardianEntry) return show(player().guardian);
			// The team is counted at the tap, not when the cell is made, since the cells exist
			// before any pets have come. A tap on an entry without a pet does nothing.
			if (entry <= std::ssize(player().pets)) choose(entry);
		});
	}
	bar->setInnerSize({between * guardianEntry, bar->size().height});
	// Cells and rune names are added in step, so the same index finds a cell and the label 69
	// below it.
	for (Vec2 place : places) {
		auto cell = make<bag::GoodsItem>();
		cell->setPosition(place);
		find("cells")->add(cell);
		cells.push_back(cell);
		auto name = make<Label>("", 20.f);
		name->setBold(true);
		name->setOutline(2, {2, 10, 16});
		name->setPosition(place - Vec2{0, 69});
		find("cells")->add(name);
		runeNames.push_back(name);
	}
	for (int slot = 1; slot <= 4; ++slot) skills.push_back(find<pet::PetItem>(fmt::format("skill{}", slot)));

	pages->onTurned([this](int page) {
		// Pages count from 0 and select from 1. A page that is chosen already is passed over, so
		// that a turn made by choose() doesn't start choose() again.
		if (page + 1 != select) choose(page + 1);
	});
	onTap("roleTouchPanel", [this] {
		// The runes are closed first because stoneBtn opens the talents while the trainer is
		// shown, so they couldn't be closed from there.
		if (open_stone_type) toggleStones();
		role = true;
		showChosen();
	});
	onTap("guardian", [this] {
		if (const auto* chosen = pet()) show(chosen->guardian);
	});
	onTap("switchBtn", [this] {
		prop_skill_type = !prop_skill_type;
		showChosen();
	});
	onTap("stoneBtn", [this] { role ? openTalents() : toggleStones(); });
	onTap("formationBtn", [] {
		std::vector<pet::PetVo> formation(player().pets.begin(), player().pets.end());
		open<pet::PetChangePosView>(&formation);
	});
	onTap("propBtn", [] { open<FigurePropInfo>(player()); });
	onTap("friendBtn", [this] { invite(); });

	shows(the<friends::FriendController>().friends, [this](const auto&) { offerFriendship(); });
	listen(OTHER_PETS, [this] {
		if (isShown()) refresh();
	});
	for (auto* known : {&runes, &foreignRunes})
		keep(known->watch([this] { return isShown() && open_stone_type; }, [this](const auto&) { showCells(); }));
}

void OthersInfo::onEnter() {
	ScreenView::onEnter();
	// Who comes back from the talents or the formation finds what was there before.
	const bool again = std::exchange(seen, player().key) == player().key, trainer = again && role;
	// This ends in choose(), which overwrites role; that is why the old value is looked at before.
	refresh();
	if (trainer == role) return;
	role = trainer;
	showChosen();
}

void OthersInfo::onExit() {
	ScreenView::onExit();
	// Closing the runes here lets the next visit begin with equipment.
	if (open_stone_type) toggleStones();
}

// Null while the chosen entry has no pet, as before the team has come. The pointer leads into
// player().pets and mustn't be kept, since a new team replaces that list.
const OtherPet* OthersInfo::pet() const {
	const auto& all = player().pets;
	return select <= std::ssize(all) ? &all[static_cast<size_t>(select - 1)] : nullptr;
}

void OthersInfo::refresh() {
	const auto& other = player();
	find<Picture>("roleIcon")->setPath(fashion::FashionUtils::getIconByType(other.fashion_type, other.job));
	offerFriendship();
	int64_t power = 0;
	for (const auto& one : other.pets) power += one.fight_num;
	setText("total", std::to_string(power));
	showTeam();
	showPages();
	// The choice is kept if the new team still reaches that far: with entry 5 chosen and four
	// pets, it falls back to 1.
	choose(pet() ? select : 1);
}

void OthersInfo::offerFriendship() {
	const auto& other = player();
	const bool isFriend = the<friends::FriendController>().isFriend(other.key);
	find("friendBtn")->setVisible(!other.isCross && !isFriend && !role::isOwn(other.key));
}

void OthersInfo::showTeam() {
	const auto& other = player();
	for (int entry = 1; entry <= pets; ++entry) {
		auto& cell = *team[static_cast<size_t>(entry - 1)];
		if (entry <= std::ssize(other.pets))
			cell.setPetInfo(other.pets[static_cast<size_t>(entry - 1)]);
		else
			cell.setEmpty(false);
	}
	auto& cell = *team.back();
	other.guardian ? cell.setPet(other.guardian->type_id) : cell.setEmpty(false);
}

void OthersInfo::showPages() {
	const auto& all = player().pets;
	// Pages are reused, and the difference is added or taken off at the end: going from five pets
	// to three removes two. The figure's parent is its page, so the page goes with it.
	while (figures.size() > all.size()) {
		figures.back()->parent()->remove();
		figures.pop_back();
	}
	while (figures.size() < all.size()) {
		auto page = make<Node>();
		page->setSize(pages->size());
		auto figure = make<pet::PetFigure>();
		figure->setLabelled(false);
		figure->setScale(1.85f);
		figure->setPosition(pages->size().width / 2, 258);
		page->add(figure);
		pages->add(page);
		figures.push_back(figure);
	}
	// Every figure is set again, not just the new ones, because the pets they were given before
	// may be gone.
	for (size_t i = 0; i < all.size(); ++i) figures[i]->setPetInfo(&all[i]);
}

// Takes entries from 1 to 7, since it indexes the bar's cells, and can be called with no pets at
// all.
void OthersInfo::choose(int entry) {
	select = entry;
	// Until the team has come, the trainer stands there.
	role = !pet();
	pages->turnTo(select - 1);
	bar->reveal(*team[static_cast<size_t>(select - 1)], 0.2);
	// Both are cleared, or the runes of the pet before could be shown for this one. The question
	// is asked only with a pet chosen, because askForRunes() reads its key without a test.
	for (auto* known : {&runes, &foreignRunes}) known->forget();
	if (pet()) (player().isCross ? foreignRunes : runes).ask();
	showChosen();
}

// Draws everything that depends on role, select, prop_skill_type and open_stone_type, so a change
// to any of them must be followed by this call. With neither the trainer nor a pet to show, the
// parts of both are hidden.
void OthersInfo::showChosen() {
	const auto* chosen = pet();
	find("petPart")->setVisible(!role && chosen);
	find("rolePart")->setVisible(role);
	find("roleSelect")->setVisible(role);
	find("propBtn")->setVisible(role);
	find("switchBtn")->setVisible(!role && chosen);
	find<Button>("switchBtn")->setTitle(prop_skill_type ? "查看属性" : "查看技能");
	find<Button>("stoneBtn")
	    ->setPicture(role              ? "pet/newres/gift_btn.png"
	                 : open_stone_type ? "pet/newres/equip_btn.png"
	                                   : "pet/newres/stone_btn.png");
	for (int entry = 1; entry <= pets; ++entry)
		team[static_cast<size_t>(entry - 1)]->setSelect(!role && chosen && entry == select);
	bool showsSkills = !role && chosen && prop_skill_type;
	find("skills")->setVisible(showsSkills);
	find("props")->setVisible(role || (chosen && !prop_skill_type));
	if (role) showTrainer();
	if (!role && chosen) showHeader(*chosen);
	if (showsSkills) showSkills();
	showCells();
}

void OthersInfo::showTrainer() {
	const auto& other = player();
	auto figure = find<Picture>("role");
	figure->setPath(fashion::FashionUtils::getHeadByType(other.fashion_type, other.job));
	figure->setScale(fashion::FashionUtils::getScale(other.fashion_type) * 1.9f);
	find<Picture>("img_vip")->setPath(fmt::format("icon/vip/vip{}.png", other.vip_level));
	find<Picture>("jewel")->setPath(magicJewel::pictureOf(other.magic_jewel_lv));
	setText("nameLbl", role::RoleUtils::formatRoleLevel(other) + " " + other.name);
	showProps("光环属性", {{7, other.att}, {5, other.hp_max}, {8, other.def}, {15, other.speed}});
}

void OthersInfo::showHeader(const OtherPet& chosen) {
	find<Picture>("element")->setPath(fmt::format("commonUI/newres/prop_{}.png", chosen.pet_type));
	setText("name", fmt::format("Lv.{} {}", chosen.pet_lv, chosen.title()));
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(pet::PetUtils::starColor(chosen.pet_star)));
	pet::PetUtils::showStars(*find("header"), chosen);
	auto cell = find<pet::PetItem>("guardian");
	cell->setVisible(chosen.guardian.has_value());
	if (chosen.guardian) cell->setPet(chosen.guardian->type_id);
	showProps(formatText(pet_lang.list("content")[1], chosen.fight_num),
	          {{7, chosen.prop(7)}, {5, chosen.prop(5)}, {13, chosen.prop(13)}, {14, chosen.prop(14)}});
}

// Writes as many lines as there are values and leaves further ones as they were. Both callers give
// four, so the trainer's lines replace the pet's completely and the other way round.
void OthersInfo::showProps(const std::string& title, std::initializer_list<std::pair<int, int>> values) {
	setText("power", title);
	int line = 0;
	for (auto [attribute, value] : values)
		setText(fmt::format("text_{}", ++line), fmt::format("{}：{}", bag::GoodsUtils::GoodsPropArr[attribute], value));
}

void OthersInfo::showSkills() {
	const auto& chosen = *pet();
	for (int slot = 1; slot <= std::ssize(skills); ++slot) {
		auto& cell = *skills[static_cast<size_t>(slot - 1)];
		// The gate is tested first, so a slot that is still closed shows its level even if the
		// list has a skill for it. With two skills and all gates open, slots 3 and 4 are empty.
		if (pet::PetUtils::getOpenSkillSign(slot, chosen.pet_lv))
			cell.setOpenLv(pet::skillGate(slot));
		else if (slot <= std::ssize(chosen.skillVoList))
			cell.setSkill(chosen.skillVoList[static_cast<size_t>(slot - 1)]);
		else
			cell.setEmpty(false);
	}
}

void OthersInfo::showCells() {
	const auto* chosen = pet();
	// The names belong to runes alone. They are cleared before the returns below, so that none
	// stays over equipment or an empty place.
	for (const auto& name : runeNames) name->setText("");
	find("cells")->setVisible(role || chosen);
	cells.back()->setVisible(role);
	if (!role && chosen && open_stone_type) return showRunes();
	if (!role && !chosen) return;
	const auto& equipment = role ? player().equip_list : chosen->equipVoList;
	for (int slot = 1; slot <= std::ssize(cells); ++slot) {
		auto& cell = *cells[static_cast<size_t>(slot - 1)];
		// An empty slot passes null, which must be done too, as the cell may still hold a rune or
		// another's equipment.
		cell.setGoodsInfo(at(equipment, slot));
		cell.setGoodsName("");
	}
}

void OthersInfo::askForRunes(MessageWriter& message) const {
	const Key& chosen = pet()->key;
	// The owner goes by its id alone, the pet by all three parts of its key, in this order.
	message.write<"ihhi">(player().key.id, chosen.server, chosen.platform, chosen.id);
}

void OthersInfo::showRunes() {
	const auto stones = (player().isCross ? foreignRunes : runes).orEmpty();
	for (size_t i = 0; i < pet::runePositions.size(); ++i) {
		int position = pet::runePositions[i];
		const int stone = stones.at(position);
		// The gate goes by the trainer's level, not the pet's, and comes before the stone: a
		// closed position shows its level whatever is in it.
		if (player().turn_lv < pet::runeGate(position)) {
			cells[i]->setOpenLv(pet::runeGate(position));
		} else if (stone == 0) {
			cells[i]->setEmpty();
		} else {
			const auto& row = Config::Goods[stone];
			cells[i]->setBaseGoodsInfo(stone);
			runeNames[i]->setText(row.goods_name);
			runeNames[i]->setColor(ColorUtils::getRgbaColor(row.color + 1));
		}
	}
}

void OthersInfo::toggleStones() {
	// Both conditions apply to opening alone. Closing has to work at any time, since onExit() and
	// the tap on the trainer rely on it.
	if (!open_stone_type && player().turn_lv < pet::runeGate(1))
		return refuse(fmt::format("训练师等级{}级开放", pet::runeGate(1)));
	if (!open_stone_type && !pet()) return;
	open_stone_type = !open_stone_type;
	for (const auto& cell : cells) cell->showLoadEff(open_stone_type ? 45.f : 0.f);
	showChosen();
}

void OthersInfo::openTalents() {
	// Level 59 is refused and 60 is let through. It is the level of the player looked at that
	// counts.
	if (player().turn_lv < talentLevel) return refuse(formatText(other_lang["levelContent1"], talentLevel));
	the<Features>().open("othersTalent");
}

void OthersInfo::invite() {
	Alert::getInstance().showAlert(
	    {.content = "确定添加为好友？", .confirm = [] { the<Features>().open("othersFriend"); }});
}

} // namespace mirevale::figure
