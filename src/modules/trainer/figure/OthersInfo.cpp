#include "modules/trainer/figure/OthersInfo.h"

#include "config/Feature.h"
#include "modules/items/treasure/MagicJewelVo.h"
#include "modules/social/friends/FriendController.h"
#include "modules/trainer/figure/FigurePropInfo.h"
#include "modules/trainer/figure/OthersController.h"
#include "modules/trainer/figure/OthersGuardianDetail.h"
#include "pieces/PetChangePosView.h"
#include "player/FashionUtils.h"
#include "player/GoodsUtils.h"
#include "player/PetUtils.h"
#include "player/RoleController.h"
#include "player/RoleUtils.h"
#include "player/pet_lang.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/Features.h"
#include "ui/tell.h"

namespace mirevale::figure {

namespace {

constexpr int places = 6, guardianEntry = 7;
/// Around the pet or the trainer; the last is the trainer's alone.
constexpr Vec2 cellPlaces[] = {{76, 908}, {76, 742}, {76, 576}, {564, 576}, {564, 742}, {564, 908}, {188, 908}};

const OtherPlayer& player() { return the<OthersController>().player; }

void show(const std::optional<GuardianVo>& guardian) {
	if (guardian) open<OthersGuardianDetail>(*guardian);
}

template <class Map>
auto* at(const Map& map, const typename Map::key_type& key) {
	auto found = map.find(key);
	return found == map.end() ? nullptr : &found->second;
}

} // namespace

OthersInfo::OthersInfo()
    : ScreenView("figure/othersInfo.xml", {.bar = ScreenFrame::None})
    , bar(find<ScrollView>("bar"))
    , pages(find<PageView>("pages"))
    , team(13005, 38010)
    , runes(52010, 38012, [this](MessageWriter& message) { askForRunes(message); }) {
	constexpr float between = 104;
	for (int entry = 1; entry <= guardianEntry; ++entry) {
		auto cell = make<PetItem>();
		cell->setPosition(between * (static_cast<float>(entry) - 0.5f), bar->size().height / 2);
		cell->setScale(0.92f);
		bar->add(cell);
		entries.push_back(cell);
		UITools::initListTap(cell, bar, [this, entry] {
			if (entry == guardianEntry) return show(team.now() ? team.now()->guardian : std::nullopt);
			if (entry <= std::ssize(pets())) choose(entry);
		});
	}
	bar->setInnerSize({between * guardianEntry, bar->size().height});
	for (Vec2 place : cellPlaces) {
		auto cell = make<GoodsItem>();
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
	for (int slot = 1; slot <= 4; ++slot) skills.push_back(find<PetItem>(fmt::format("skill{}", slot)));

	pages->onTurned([this](int page) {
		if (page + 1 != select) choose(page + 1);
	});
	onTap("roleTouchPanel", [this] {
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
	onTap("stoneBtn", [this] { isTrainer() ? openTalents() : toggleStones(); });
	onTap("formationBtn", [this] {
		std::vector<PetVo> formation(pets().begin(), pets().end());
		open<PetChangePosView>(&formation);
	});
	onTap("propBtn", [] { open<FigurePropInfo>(player()); });
	onTap("friendBtn", [this] { invite(); });

	shows(the<friends::FriendController>().friends, [this](const auto&) { offerFriendship(); });
	for (auto& binding : team.watch([this] { return isShown(); }, [this] { refresh(); })) keep(std::move(binding));
	for (auto& binding : runes.watch([this] { return isShown() && open_stone_type; }, [this] { showCells(); }))
		keep(std::move(binding));
}

void OthersInfo::setInfo(const OtherPlayer&) {
	role = false;
	team.askAnew();
}

void OthersInfo::onEnter() {
	ScreenView::onEnter();
	refresh();
}

void OthersInfo::onExit() {
	ScreenView::onExit();
	if (open_stone_type) toggleStones();
}

const std::vector<OtherPet>& OthersInfo::pets() const {
	static const std::vector<OtherPet> none;
	return team.now() ? team.now()->pets : none;
}

const OtherPet* OthersInfo::pet() const {
	return select <= std::ssize(pets()) ? &pets()[static_cast<size_t>(select - 1)] : nullptr;
}

void OthersInfo::refresh() {
	const auto& other = player();
	find<Picture>("roleIcon")->setPath(FashionUtils::getIconByType(other.fashion_type, other.job));
	offerFriendship();
	int64_t power = 0;
	for (const auto& one : pets()) power += one.fight_num;
	setText("total", std::to_string(power));
	find("teamPower")->setVisible(team.now());
	showTeam();
	showPages();
	turnTo(pet() || pets().empty() ? select : 1);
}

void OthersInfo::offerFriendship() {
	const auto& other = player();
	const bool isFriend = the<friends::FriendController>().isFriend(other.key);
	auto friendBtn = find("friendBtn"), closeBtn = find("closeBtn");
	friendBtn->setVisible(!other.isCross && !isFriend && !isOwn(other.key));
	const float width = closeBtn->parent()->size().width, right = width - friendBtn->position().x;
	closeBtn->setPosition(friendBtn->visible() ? right : width / 2, closeBtn->position().y);
}

void OthersInfo::showTeam() {
	for (int entry = 1; entry <= places; ++entry) {
		auto& cell = *entries[static_cast<size_t>(entry - 1)];
		if (entry <= std::ssize(pets()))
			cell.setPetInfo(pets()[static_cast<size_t>(entry - 1)]);
		else
			cell.setEmpty(false);
	}
	auto& cell = *entries.back();
	team.now() && team.now()->guardian ? cell.setPet(team.now()->guardian->type_id) : cell.setEmpty(false);
}

void OthersInfo::showPages() {
	const auto& all = pets();
	while (figures.size() > all.size()) {
		figures.back()->parent()->remove();
		figures.pop_back();
	}
	while (figures.size() < all.size()) {
		auto page = make<Node>();
		page->setSize(pages->size());
		auto figure = make<PetFigure>();
		figure->setLabelled(false);
		figure->setScale(1.85f);
		figure->setPosition(pages->size().width / 2, 258);
		page->add(figure);
		pages->add(page);
		figures.push_back(figure);
	}
	for (size_t i = 0; i < all.size(); ++i) figures[i]->setPetInfo(&all[i]);
}

void OthersInfo::choose(int entry) {
	role = false;
	turnTo(entry);
}

void OthersInfo::turnTo(int entry) {
	select = entry;
	if (pet()) {
		pages->turnTo(select - 1);
		bar->reveal(*entries[static_cast<size_t>(select - 1)], 0.2);
		runes.askAnew();
	}
	showChosen();
}

void OthersInfo::showChosen() {
	const auto* chosen = isTrainer() ? nullptr : pet();
	find("petPart")->setVisible(chosen);
	find("rolePart")->setVisible(!chosen);
	find("roleSelect")->setVisible(!chosen);
	find("propBtn")->setVisible(!chosen);
	find("switchBtn")->setVisible(chosen);
	find<Button>("switchBtn")->setTitle(prop_skill_type ? "查看属性" : "查看技能");
	find<Button>("stoneBtn")
	    ->setPicture(!chosen           ? "pet/newres/gift_btn.png"
	                 : open_stone_type ? "pet/newres/equip_btn.png"
	                                   : "pet/newres/stone_btn.png");
	for (int entry = 1; entry <= places; ++entry)
		entries[static_cast<size_t>(entry - 1)]->setSelect(chosen && entry == select);
	bool showsSkills = chosen && prop_skill_type;
	find("skills")->setVisible(showsSkills);
	find("props")->setVisible(!chosen || !prop_skill_type);
	if (!chosen) showTrainer();
	if (chosen) showHeader(*chosen);
	if (showsSkills) showSkills();
	showCells();
}

void OthersInfo::showTrainer() {
	const auto& other = player();
	auto figure = find<Picture>("role");
	figure->setPath(FashionUtils::getHeadByType(other.fashion_type, other.job));
	figure->setScale(FashionUtils::getScale(other.fashion_type) * 1.9f);
	find<Picture>("img_vip")->setPath(fmt::format("icon/vip/vip{}.png", other.vip_level));
	find<Picture>("jewel")->setPath(treasure::pictureOf(other.magic_jewel_lv));
	setText("nameLbl", RoleUtils::formatRoleLevel(other) + " " + other.name);
	showProps("光环属性：", {{7, other.att}, {5, other.hp_max}, {8, other.def}, {15, other.speed}});
}

void OthersInfo::showHeader(const OtherPet& chosen) {
	find<Picture>("element")->setPath(fmt::format("commonUI/newres/prop_{}.png", chosen.pet_type));
	setText("name", fmt::format("Lv.{} {}", chosen.pet_lv, chosen.title()));
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(chosen.pet_star)));
	PetUtils::showStars(*find("header"), chosen);
	auto cell = find<PetItem>("guardian");
	cell->setVisible(chosen.guardian.has_value());
	if (chosen.guardian) cell->setPet(chosen.guardian->type_id);
	showProps(formatText(pet_lang.list("content")[1], chosen.fight_num),
	          {{7, chosen.prop(7)}, {5, chosen.prop(5)}, {13, chosen.prop(13)}, {14, chosen.prop(14)}});
}

void OthersInfo::showProps(const std::string& title, std::initializer_list<std::pair<int, int>> values) {
	setText("power", title);
	int line = 0;
	for (auto [attribute, value] : values)
		setText(fmt::format("text_{}", ++line), fmt::format("{}：{}", GoodsUtils::GoodsPropArr[attribute], value));
}

void OthersInfo::showSkills() {
	const auto& chosen = *pet();
	for (int slot = 1; slot <= std::ssize(skills); ++slot) {
		auto& cell = *skills[static_cast<size_t>(slot - 1)];
		if (PetUtils::getOpenSkillSign(slot, chosen.pet_lv))
			cell.setOpenLv(skillGate(slot));
		else if (slot <= std::ssize(chosen.skillVoList))
			cell.setSkill(chosen.skillVoList[static_cast<size_t>(slot - 1)]);
		else
			cell.setEmpty(false);
	}
}

void OthersInfo::showCells() {
	const auto* chosen = isTrainer() ? nullptr : pet();
	for (const auto& name : runeNames) name->setText("");
	cells.back()->setVisible(!chosen);
	if (chosen && open_stone_type) return showRunes();
	const auto& equipment = chosen ? chosen->equipVoList : player().equip_list;
	for (int slot = 1; slot <= std::ssize(cells); ++slot) {
		auto& cell = *cells[static_cast<size_t>(slot - 1)];
		cell.setGoodsInfo(at(equipment, slot));
		cell.setGoodsName("");
	}
}

void OthersInfo::askForRunes(MessageWriter& message) const {
	const Key chosen = pet() ? pet()->key : Key();
	message.write<"ihhi">(player().key.id, chosen.server, chosen.platform, chosen.id);
}

void OthersInfo::showRunes() {
	const auto stones = runes.now() ? *runes.now() : PetRunes();
	for (size_t i = 0; i < runePositions.size(); ++i) {
		int position = runePositions[i];
		const int stone = stones.at(position);
		if (player().turn_lv < runeGate(position)) {
			cells[i]->setOpenLv(runeGate(position));
		} else if (stone == 0) {
			cells[i]->setEmpty();
		} else {
			const auto& row = Config::Goods[stone];
			cells[i]->setBaseGoodsInfo(stone);
			runeNames[i]->setText(row.goods_name);
			runeNames[i]->setColor(ColorUtils::qualityColor(row.color));
		}
	}
}

void OthersInfo::toggleStones() {
	if (!open_stone_type && player().turn_lv < runeGate(1))
		return refuse(fmt::format("训练师等级{}级开放", runeGate(1)));
	if (!open_stone_type && !pet()) return;
	open_stone_type = !open_stone_type;
	for (const auto& cell : cells) cell->showLoadEff(open_stone_type ? 45.f : 0.f);
	showChosen();
}

void OthersInfo::openTalents() {
	const int talentLevel = Config::levelOf("talent");
	if (player().turn_lv < talentLevel) return refuse(formatText(other_lang["levelContent1"], talentLevel));
	the<Features>().open("othersTalent");
}

void OthersInfo::invite() {
	the<Alert>().showAlert({.content = "确定添加为好友？",
	                        .confirm = [who = player().key] { the<friends::FriendController>().invite(who); }});
}

} // namespace mirevale::figure
