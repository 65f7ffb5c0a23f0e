#include "modules/pets/codex/MorvCodexUpstar.h"

#include "config/Goods.h"
#include "engine/scene/Action.h"
#include "modules/pets/codex/MorvCodexController.h"
#include "modules/pets/codex/UpstarSelectView.h"
#include "modules/pets/codex/codexCells.h"
#include "modules/pets/codex/codex_lang.h"
#include "pieces/GoodsRow.h"
#include "pieces/PetFigure.h"
#include "player/BagController.h"
#include "player/BagUtils.h"
#include "player/GoodsUtils.h"
#include "player/PetController.h"
#include "player/RoleEvents.h"
#include "player/ownCoins.h"
#include "ui/AudioManager.h"
#include "ui/lightBurst.h"
#include "ui/tell.h"

namespace mirevale::codex {

namespace {

constexpr int coins = 1000, mostLines = 6;

bool isSameStep(const TeamGrowth& one, const TeamGrowth& other) {
	return one.level == other.level && one.star_lv == other.star_lv;
}

} // namespace

MorvCodexUpstar::MorvCodexUpstar()
    : ScreenView("codex/dexUpStar.xml")
    , preview(
          59013, [this](MessageWriter& message) { message.write<"i">(team.teamId); }, codex_lang) {
	onTap("btn_upstar", [this] { upstar(); });
	onTap("fodder", [this] {
		if (!preview || preview->pet_need == 0) return;
		open<UpstarSelectView>(preview->pet_need, [this](std::vector<PetVo> pets) { setItemPet(std::move(pets)); });
	});
	keep(preview.watch([this] { return isShown(); }, [this](const auto&) { showPreview(); }));
	shows(the<MorvCodexController>().teams, [this](const CodexTeams& all) {
		// After a lost link the team may have been raised or not.
		const auto* now = all.find(team.teamId);
		if (!now || isSameStep(*now, team)) return;
		setInfo(*now);
		resetView();
	});
	shows(the<BagController>().items, [this](const auto&) { showPrice(); });
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] {
		if (isShown()) showPrice();
	});
}

void MorvCodexUpstar::setInfo(const CodexTeam& newTeam) { team = newTeam; }

void MorvCodexUpstar::onEnter() {
	ScreenView::onEnter();
	resetView();
}

void MorvCodexUpstar::onExit() {
	find("light")->removeChildren();
	ScreenView::onExit();
}

void MorvCodexUpstar::resetView() {
	preview.forget();
	showMembers();
	showStars(*root, team.star_lv);
	setText("txt_level", formatText(codex_lang.list("team")[1], team.level));
	showAttributes();
	showPrice();
	setItemPet({});
	preview.ask();
}

void MorvCodexUpstar::showMembers() {
	auto place = find("members");
	place->removeChildren();
	const float pitch =
	    std::min(200.f, place->size().width / static_cast<float>(std::max<size_t>(team.pet_arr.size(), 1)));
	float x = place->size().width / 2 - pitch * static_cast<float>(team.pet_arr.size() - 1) / 2;
	for (const CodexMember& member : team.pet_arr) {
		auto figure = make<PetFigure>();
		figure->setPet(member.id);
		figure->setLabelled(false);
		constexpr float platform = 240, feet = 50;
		figure->setScale(pitch / platform);
		figure->setPosition(x, feet + figure->scale().y * 60);
		place->add(figure);
		x += pitch;
	}
}

void MorvCodexUpstar::showPreview() {
	showAttributes();
	showPrice();
	const bool enough = std::ssize(selected_pet_list) == preview->pet_need;
	setItemPet(enough ? selected_pet_list : std::vector<PetVo>());
}

void MorvCodexUpstar::showAttributes() {
	// The next step may bring an attribute that the team doesn't have yet.
	const bool rises = preview && preview->pet_need > 0;
	const auto& lines = rises ? preview->after.attr_list : team.attr_list;
	for (int i = 0; i < mostLines; ++i) {
		auto line = find(fmt::format("line{}", i + 1));
		const bool used = i < std::ssize(lines);
		line->setVisible(used);
		if (!used) continue;
		// Few lines spread over the place of all.
		const Size room = find("lines")->size();
		const float pitch =
		    std::min(56.f, room.height / static_cast<float>(std::min(std::ssize(lines), std::ptrdiff_t{mostLines})));
		line->setPosition(room.width / 2, room.height - pitch * (static_cast<float>(i) + 0.5f));
		const auto [id, after] = lines[static_cast<size_t>(i)];
		auto before = std::ranges::find(team.attr_list, id, &CodexAttribute::id);
		line->find<Label>("name")->setText(std::string(GoodsUtils::GoodsPropArr[id]));
		line->find<Label>("txt")->setText(std::to_string(before == team.attr_list.end() ? 0 : before->value));
		line->find<Label>("txt_next")->setText(std::to_string(after));
		for (const char* next : {"txt_next", "arrow"}) line->find(next)->setVisible(rises);
	}
}

void MorvCodexUpstar::showPrice() {
	const bool full = preview && preview->pet_need == 0, breaks = preview && preview->type == UpstarPreview::Break;
	const char* step = breaks && !full ? "突 破" : "升 星";
	setText("title", step);
	find<Button>("btn_upstar")->setTitle(step);
	find<Button>("btn_upstar")->setBright(!full);
	find("btn_upstar")->setVisible(bool(preview));
	find("price")->setVisible(preview && !full);
	find("txt_full")->setVisible(full);
	if (!preview || full) return;

	auto coinCell = find<GoodsItem>("coins");
	coinCell->setBaseGoodsInfo({coins});
	constexpr int white = 0, red = 5;
	coinCell->setGoodsName(fmt::format("金币{}", preview->coins_need), ownCoins() < preview->coins_need ? red : white);
	coinCell->setInfo(true);
	std::vector<GoodsRow::Need> needs;
	if (breaks)
		for (auto [id, num] : preview->goods_list) needs.push_back({id, BagUtils::getBagGoodsNumByTypeId(id), num});
	auto materials = find<GoodsRow>("materials");
	materials->showNeeds(needs);
	// All of it stands in the middle.
	const auto count = static_cast<float>(2 + std::min<size_t>(materials->cells().size(), 3));
	constexpr float pitch = 120;
	const float first = (find("price")->size().width - pitch * (count - 1)) / 2;
	find("fodder")->setPosition(first, coinCell->position().y);
	coinCell->setPosition(first + pitch, coinCell->position().y);
	materials->setPosition(first + pitch * 1.5f + materials->size().width / 2, materials->position().y);
}

void MorvCodexUpstar::setItemPet(std::vector<PetVo> pets) {
	selected_pet_list = std::move(pets);
	auto cell = find<PetItem>("fodder");
	if (selected_pet_list.empty()) {
		cell->setEmpty();
		cell->setPetName(preview ? fmt::format("七星宠物x{}", preview->pet_need) : "");
		return;
	}
	const auto& first = selected_pet_list.front();
	cell->setPetInfo(first);
	const bool alone = selected_pet_list.size() == 1;
	cell->setPetName(alone ? fmt::format("Lv.{}{}", first.pet_lv, first.title()) : first.pet_name + "等");
}

void MorvCodexUpstar::upstar() {
	const auto texts = codex_lang.list("content");
	if (!preview) return;
	if (preview->pet_need == 0) return refuse(texts[7]);
	if (selected_pet_list.empty()) return refuse(texts[5]);
	MessageWriter message(59014);
	message.write<"i">(team.teamId);
	message.list(selected_pet_list, [&](const PetVo& pet) { message.write<"i">(pet.key.id); });
	the<MorvCodexController>().teams.order({.message = std::move(message),
	                                        .stands =
	                                            [shown = team](const CodexTeams& all) {
		                                            const auto* now = all.find(shown.teamId);
		                                            return now && isSameStep(*now, shown);
	                                            },
	                                        .answered =
	                                            [this, raised = team.teamId](MessageReader& answer, bool here) {
		                                            constexpr int petIsGone = 5;
		                                            if (const int code = answer.read<"c">(); code != success) {
			                                            if (code == petIsGone) setItemPet({});
			                                            return preview.refuse(code);
		                                            }
		                                            the<PetController>().pets.ask();
		                                            answer.read<"ci">();
		                                            const auto growth = answer.read<TeamGrowth>();
		                                            if (!here || raised != team.teamId)
			                                            return tell(codex_lang.result(success));
		                                            celebrate(growth);
		                                            preview.ask();
	                                            }});
}

void MorvCodexUpstar::celebrate(const TeamGrowth& growth) {
	const bool broke = growth.level > team.level;
	static_cast<TeamGrowth&>(team) = growth;
	for (const auto& figure : find("members")->children()) {
		static_cast<PetFigure&>(*figure).hop();
		if (broke) lightBurst(*figure, {100, 190}, 1.3f);
	}
	the<AudioManager>().playEffect("sounds/pet_compose.ogg");

	// The light falls on the new star, or on the whole row.
	constexpr int middle = 4;
	constexpr double frame = 0.12;
	auto star = find(fmt::format("star_{}", broke ? middle : std::clamp(growth.star_lv, 1, 7)));
	auto light = broke ? UITools::createAnimate("morvCodex/morvdex_break", "break_", 1, 8, {.delay = frame}, true)
	                   : UITools::createAnimate("morvCodex/morvdex_upstar", "upstar_", 1, 5, {.delay = frame}, true);
	auto place = find("light");
	light->setPosition(place->fromScreen(star->parent()->toScreen(star->position())));
	light->run(sequence(delay(frame * (broke ? 8 : 5)), removeSelf()));
	place->add(light);
	place->after(frame * 3, [this] {
		showStars(*root, team.star_lv);
		setText("txt_level", formatText(codex_lang.list("team")[1], team.level));
	});
	// The next step is on its way.
	showAttributes();
	setItemPet({});
}

} // namespace mirevale::codex
