#include "modules/pets/pet/PetGear.h"

#include "engine/ui/Button.h"
#include "modules/pets/pet/PetEquipSelectView.h"
#include "modules/pets/pet/PetEquipStoneSelectView.h"
#include "player/BagUtils.h"
#include "player/PetUtils.h"
#include "ui/ColorUtils.h"
#include "ui/Marks.h"
#include "ui/ModulesManager.h"
#include "ui/tell.h"

namespace mirevale::pet {

PetGear::PetGear(const Node& screen)
    : cellsNode(screen.find("cells"))
    , stoneBtn(screen.find("stoneBtn"))
    , oneTapBtn(screen.find("oneTapBtn")) {
	constexpr Vec2 places[] = {{76, 908}, {76, 742}, {76, 576}, {564, 576}, {564, 742}, {564, 908}};
	for (int i = 0; i < std::ssize(places); ++i) {
		auto cell = make<GoodsItem>();
		cell->setPosition(places[i]);
		cell->setClickFun([this, i] { tapped(i); });
		cellsNode->add(cell);
		cells.push_back(cell);
		auto name = make<Label>("", 20.f);
		name->setBold(true);
		name->setOutline(3, {2, 10, 16});
		name->setPosition(places[i] - Vec2{0, 46});
		cellsNode->add(name);
		names.push_back(name);
	}
	auto update = [this] {
		if (cellsNode->visibleOnScreen()) refresh();
	};
	listen(GlobalEventType::GOODS_UPDATE, [update](int) { update(); });
	keep(the<PetController>().runes.watch([this] { return cellsNode->visibleOnScreen(); },
	                                      [this](const PetRunes&) { refresh(); }));
}

void PetGear::show(const PetVo* info) {
	const Key next = info ? info->key : Key{};
	if (std::exchange(key, next) != next) shown.fill(0);
	refresh();
}

void PetGear::toggle() {
	if (!open_stone_type && PetUtils::getOpenRuneSign(1)) return refuse(fmt::format("训练师等级{}级开放", runeGate(1)));
	open_stone_type = !open_stone_type;
	shown.fill(0);
	for (const auto& cell : cells) cell->showLoadEff(open_stone_type ? 45.f : 0.f);
	refresh();
}

void PetGear::refresh() {
	static_cast<Button&>(*oneTapBtn).setTitle(open_stone_type ? "一键镶嵌" : "一键换装");
	static_cast<Button&>(*stoneBtn).setPicture(open_stone_type ? "pet/newres/equip_btn.png"
	                                                           : "pet/newres/stone_btn.png");
	const auto* info = pet();
	auto stones = info ? getCanUpRuneList() : std::vector<RunePlacing>();
	auto better = info ? BagUtils::getNewPetEquipPosArr(info->pet_pos) : std::vector<GoodsVo>();
	// The button's mark tells of the other kind.
	setMark(*stoneBtn, open_stone_type ? !better.empty() : !stones.empty() && !PetUtils::getOpenRuneSign(1),
	        {.scale = 0.8f});
	for (const auto& name : names) name->setText("");
	if (info && open_stone_type) showRunes(*info);
	for (int i = 0; i < std::ssize(cells); ++i) {
		auto& cell = *cells[static_cast<size_t>(i)];
		cell.setName(fmt::format("{}{}", open_stone_type ? "rune" : "equip", i + 1));
		bool waits = open_stone_type ? std::ranges::find(stones, runePositions[static_cast<size_t>(i)],
		                                                 &RunePlacing::position) != stones.end()
		                             : std::ranges::find(better, i + 1, &GoodsVo::subtype) != better.end();
		cell.setNewSign(waits);
		if (open_stone_type) continue;
		const auto* piece = info ? owned().getPetEquip(i + 1, info->pet_pos) : nullptr;
		cell.setGoodsInfo(piece);
		int id = piece ? piece->key.id : 0;
		if (std::exchange(shown[static_cast<size_t>(i)], id) != id && piece) cell.showLoadEff();
	}
}

void PetGear::showRunes(const PetVo& info) {
	const auto* runes = the<PetController>().model.runesOf(info.key);
	for (size_t i = 0; i < cells.size(); ++i) {
		int position = runePositions[i];
		const int stone = runes ? runes->at(position) : 0;
		if (PetUtils::getOpenRuneSign(position)) {
			cells[i]->setOpenLv(runeGate(position));
		} else if (stone == 0) {
			cells[i]->setEmpty();
		} else {
			cells[i]->setBaseGoodsInfo(stone);
			const auto& row = Config::Goods[stone];
			names[i]->setText(row.goods_name);
			names[i]->setColor(ColorUtils::qualityColor(row.color));
		}
		if (std::exchange(shown[i], stone) != stone && stone != 0) cells[i]->showLoadEff();
	}
}

std::vector<RunePlacing> PetGear::getCanUpRuneList() const {
	// Stones that haven't been told yet keep their places.
	const auto* runes = the<PetController>().model.runesOf(key);
	if (!runes) return {};
	std::vector<int> kinds, places;
	for (int position : runePositions) {
		if (const int stone = runes->at(position); stone != 0)
			kinds.push_back(Config::Goods[stone].subtype);
		else if (!PetUtils::getOpenRuneSign(position))
			places.push_back(position);
	}
	std::vector<RunePlacing> stones;
	for (const auto& [kind, owned] : PetUtils::getBagRuneList()) {
		if (std::ranges::find(kinds, kind) != kinds.end() || stones.size() == places.size()) continue;
		stones.push_back({places[stones.size()], std::ranges::max_element(owned, {}, &GoodsVo::level)->key});
	}
	return stones;
}

void PetGear::takeBest() {
	const auto* info = pet();
	if (!info) return;
	auto& pets = the<PetController>();
	if (open_stone_type) {
		if (!pets.model.runesOf(key)) return pets.askForRunes(key);
		auto stones = getCanUpRuneList();
		if (stones.empty()) return refuse("没有符合镶嵌的符石");
		pets.placeRunes(info->key, stones);
		return;
	}
	std::vector<Key> pieces;
	for (const auto& piece : BagUtils::getNewPetEquipPosArr(info->pet_pos)) pieces.push_back(piece.key);
	if (pieces.empty()) return refuse("没有更好的装备");
	pets.putOn(info->pet_pos, pieces);
}

void PetGear::tapped(int cell) {
	const auto* info = pet();
	if (!info) return;
	if (!open_stone_type) {
		open<PetEquipSelectView>(info, cell + 1);
		return;
	}
	int position = runePositions[static_cast<size_t>(cell)];
	if (PetUtils::getOpenRuneSign(position)) return refuse(fmt::format("玩家等级{}级开放", runeGate(position)));
	open<PetEquipStoneSelectView>(*info, position);
}

} // namespace mirevale::pet
