#include "modules/trainer/talent/TalentItem.h"

#include "config/Talent.h"
#include "engine/scene/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "engine/ui/Panel.h"
#include "ui/fillWith.h"

namespace mirevale::talent {

TalentItem::TalentItem() {
	setAnchor({0.5f, 0.5f});
	fillWith(*this, loadLayout("talent/talentItem.xml"));
}

void TalentItem::setInfo(const TalentVo& info, bool alone) {
	auto picture = find<Picture>("itemPic");
	picture->setPath(fmt::format("icon/goods/{}.png", Config::Talent[info.id].icon));
	picture->setGrey(!info.isActive);
	find<Label>("lvText")->setText(info.isActive ? fmt::format("Lv.{}", info.lv) : "");
	constexpr int best = 7;
	find<Picture>("frame")->setPath(fmt::format("commonUI/frame/color_{}.png", std::clamp(info.lv, 0, best)));
	find("green_up")->setVisible(!alone && !info.isBlocked() && !info.isHighest());
	constexpr int perRow = 4;
	const bool hasFront = !alone && info.idFront != 0;
	showWay("line_left", hasFront && info.posFront == info.pos - 1, info.isActiveFront);
	showWay("line_up", hasFront && info.posFront == info.pos - perRow, info.isActiveFront);
}

void TalentItem::showWay(const char* line, bool shown, bool open) {
	constexpr Color gold{255, 210, 87}, quiet{58, 92, 114};
	auto way = find<Panel>(line);
	way->setVisible(shown);
	way->setColor(open ? gold : quiet);
}

void TalentItem::setSelect(bool selected) { find("lightbox")->setVisible(selected); }

void TalentItem::shine() {
	auto light = make<Picture>("copy/res/shine.png");
	light->setAdditive(true);
	light->setScale(0.1f);
	light->setPosition(size().width / 2, size().height / 2);
	light->run(sequence(together(scaleTo(0.4, 0.5f), rotateBy(0.4, 60)), fadeOut(0.3), removeSelf()));
	add(light);
	stopActions();
	run(sequence(scaleTo(0.12, 1.25f), eased(Ease::SineOut, scaleTo(0.3, 1))));
}

} // namespace mirevale::talent
