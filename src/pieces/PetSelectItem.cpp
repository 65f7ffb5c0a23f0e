#include "pieces/PetSelectItem.h"

#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Button.h"
#include "engine/ui/Layouts.h"
#include "pieces/PetInfo.h"
#include "pieces/PetItem.h"
#include "player/PetUtils.h"
#include "ui/Alert.h"
#include "ui/ColorUtils.h"
#include "ui/fillWith.h"

namespace mirevale {

PetSelectItem::PetSelectItem(const Ref<Node>& list) {
	auto row = loadLayout("pet/petSelectItem.xml");
	setAnchor({0.5f, 0.5f});
	fillWith(*this, row);
	row->find("putBtn")->setVisible(false);
	UITools::initListTap(row->find("row"), list, [this] { open<PetInfo>(shown); });
	UITools::initListTap(row->find("lock"), list, [this] { toggleLock(); });
}

PetSelectItem::PetSelectItem(const Ref<Node>& list, std::function<void(const PetVo&)> onChosen,
                             const std::string& button)
    : PetSelectItem(list) {
	find<Button>("putBtn")->setTitle(button);
	choice = true;
	find("row")->setTouchable(false);
	UITools::initListTap(find("putBtn"), list, [this, onChosen] { onChosen(shown); });
}

void PetSelectItem::setInfo(const PetVo& pet) {
	shown = pet;
	auto text = [&](const char* label, std::string content) { find<Label>(label)->setText(std::move(content)); };
	find<PetItem>("cell")->setPetInfo(pet);
	text("level", fmt::format("Lv.{}", pet.pet_lv));
	text("name", pet.title());
	find<Label>("name")->setColor(ColorUtils::getRgbaColor(PetUtils::starColor(pet.pet_star)));
	find<Picture>("element")->setPath(fmt::format("commonUI/newres/prop_{}.png", pet.pet_type));
	find<Picture>("attack")->setPath(fmt::format("commonUI/newres/pet_sign{}.png", pet.att_type));
	PetUtils::showStars(*this, pet);
	for (int attribute : {PetUtils::Attack, PetUtils::Life, PetUtils::Defence, PetUtils::Speed})
		text(fmt::format("attack{}", attribute).c_str(), std::to_string(pet.prop(attribute)));

	find("putBtn")->setVisible(choice && pet.pet_pos == 0);
	find("fighting")->setVisible(choice && pet.pet_pos != 0);
	find("lock")->setVisible(!choice);
	bool locked = pet.isLock != 0;
	find<Picture>("lockSign")->setPath(locked ? "bag/res/haveLock.png" : "bag/res/notLock.png");
	text("lockText", locked ? "点击解锁" : "点击锁定");
	find<Label>("lockText")->setColor(ColorUtils::getRgbaColor(locked ? Palette::White : Palette::Green));
}

void PetSelectItem::toggleLock() {
	bool locked = shown.isLock != 0;
	the<Alert>().showAlert(
	    {.content = locked ? "解锁之后,精灵可参与合成和进化。是否解锁?" : "锁定之后,精灵将不参与合成和进化。是否锁定?",
	     .confirm = [locked, pet = shown.key] { the<PetController>().lock(pet, !locked); }});
}

} // namespace mirevale
