#include "modules/items/equip/EquipWashView2.h"

#include "modules/items/equip/EquipWashView.h"
#include "ui/AudioManager.h"
#include "ui/sparkBurst.h"

namespace mirevale::equip {

EquipWashView2::EquipWashView2()
    : WashView("equip/wash5.xml", FiveTimes, 5) {
	onTap("backBtn", [this] { leave(); });
	onTap("washBtn", [this] { wash(); });
	for (int i = 1; i <= 5; ++i)
		UITools::initButton(find(fmt::format("result{}", i))->find("keepBtn"), [this, i] { keep(i); });
}

void EquipWashView2::close() {
	back();
	if (the<EquipWashView>().isShown()) back();
}

void EquipWashView2::celebrate() {
	the<AudioManager>().playEffect("sounds/equip.ogg");
	auto lines = find("present")->parent();
	auto sparks = sparkBurst();
	sparks->setPosition(lines->size().width / 2, lines->size().height / 2);
	lines->add(sparks, 1);
}

} // namespace mirevale::equip
