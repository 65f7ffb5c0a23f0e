#include "modules/pets/pet/PetRebornView.h"

#include "engine/scene/Action.h"
#include "modules/pets/pet/PetComposeSelectView.h"
#include "modules/pets/pet/PetRebornRewardView.h"
#include "pieces/PetFigure.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/pet_lang.h"
#include "ui/AudioManager.h"
#include "ui/ColorUtils.h"
#include "ui/tell.h"

namespace mirevale::pet {

PetRebornView::PetRebornView()
    : FurnacePanel("pet/petRebornView.xml", "furnace")
    , orders(pet_lang, "awakenResult") {
	UITools::initClick(find("pet"), [this] { choose(); });
	onTap("btn_decompose", [this] { preview(); });
	find("shine")->run(forever(rotateBy(20, 360)));
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		// The answer to a rebirth may have been lost with the link, or the pet fights now.
		const auto pets = PetUtils::getRebornSelectList();
		if (!info) return;
		auto found = std::ranges::find(pets, info->key, &PetVo::key);
		selectOneByPet(found == pets.end() ? nullptr : &*found);
	});
}

void PetRebornView::onEnter() {
	FurnacePanel::onEnter();
	selectOneByPet(nullptr);
}

void PetRebornView::onExit() {
	find("flying")->removeChildren();
	FurnacePanel::onExit();
}

void PetRebornView::selectOneByPet(const PetVo* chosen) {
	info = chosen ? std::optional(*chosen) : std::nullopt;
	find<PetFigure>("pet")->setPetInfo(chosen);
	find("change")->setVisible(chosen);
	find("hint")->setVisible(!chosen);
	if (!chosen) return;
	setText("name", chosen->title());
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(chosen->pet_star)));
	setText("levelNow", std::to_string(chosen->pet_lv));
	setText("awakenNow", fmt::format("{}星{}阶", chosen->pet_awaken_lv / 10, chosen->pet_awaken_lv % 10));
}

void PetRebornView::choose() {
	open<PetComposeSelectView>(
	    PetUtils::getRebornSelectList(), [this](const PetVo& pet) { selectOneByPet(&pet); },
	    "升过级或觉醒过的七星精灵才能重生，\n请先让它下阵并解锁");
}

void PetRebornView::preview() {
	if (!info) return refuse("请选择需要重生的精灵");
	orders.order({.message = MessageWriter(59503).write<"k">(info->key),
	              .done = [this, pet = *info](MessageReader& answer, bool here) {
		              std::vector<BaseGoods> rewards;
		              for (auto [type, num] : answer.list<"ii">()) rewards.push_back({type, num});
		              if (here && info && info->key == pet.key)
			              open<PetRebornRewardView>(pet, rewards, [this, pet] { bearAgain(pet); });
	              }});
}

void PetRebornView::bearAgain(const PetVo& pet) {
	the<PetController>().pets.order({.message = MessageWriter(59504).write<"k">(pet.key),
	                                 .done =
	                                     [this, pet](MessageReader&, bool here) {
		                                     if (here && info && info->key == pet.key)
			                                     celebrate();
		                                     else
			                                     tell(fmt::format("{}重生成功", pet.title()));
	                                     },
	                                 .refused = [this](int code) { orders.refuse(code); }});
}

void PetRebornView::celebrate() {
	auto figure = find("pet");
	auto flying = find("flying");
	auto light = UITools::createAnimate("relife", "relife_", 1, 13, {.delay = 0.08}, true);
	light->setScale(3);
	light->setPosition(figure->position());
	light->run(sequence(delay(1.1), removeSelf()));
	flying->add(light);
	auto leaving = make<Picture>(fmt::format("icon/head/pet/{}.png", info->icon_id));
	leaving->setScale(1.5f);
	leaving->setPosition(figure->position());
	// It rises above the toasts that tell what has come back, young again.
	leaving->run(sequence(eased(Ease::SineOut, together(scaleTo(0.5, 1), moveBy(0.5, {0, 160}))), delay(0.6),
	                      together(moveBy(0.4, {0, 30}), fadeOut(0.4)), removeSelf()));
	flying->add(leaving);
	the<AudioManager>().playEffect("sounds/skill_relive.ogg");
	selectOneByPet(nullptr);
}

} // namespace mirevale::pet
