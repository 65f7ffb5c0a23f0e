#include "modules/contests/peakArena/PeakArenaResultFightView.h"

#include "modules/contests/peakArena/PeakArenaController.h"
#include "modules/contests/peakArena/peakArena_lang.h"
#include "player/RoleController.h"
#include "ui/ColorUtils.h"
#include "ui/Marks.h"

namespace mirevale::peakArena {

PeakArenaResultFightView::PeakArenaResultFightView()
    : ScreenView("peakArena/peakArenaResultFight.xml")
    , log(38005, peakArena_lang)
    , rows(find<ScrollView>("scrollView"), "peakArena/peakArenaResultItem.xml", {.gap = {0, 6}}) {
	shows(log, [this](const auto& fights) { show(fights); });
}

void PeakArenaResultFightView::show(const std::vector<LoggedFight>& fights) {
	the<Marks>().putOut("peakArenaLog");
	rows.show(fights.size(), [&](Node& row, size_t i) { fill(row, fights[i]); });
}

void PeakArenaResultFightView::fill(Node& row, const LoggedFight& fight) const {
	auto colorOf = [](const LoggedFight::Side& side) {
		return ColorUtils::getRgbaColor(side.status == 1 ? Palette::Green : Palette::Red);
	};
	for (int i : {1, 2}) {
		const auto& side = fight.sides[i - 1];
		auto name = row.find<Label>(fmt::format("name{}Lbl", i));
		name->setText(side.name);
		name->setColor(colorOf(side));
		const bool won = (fight.sides[0].status == 1) == (i == 1);
		row.find<Picture>(fmt::format("signImg{}", i))
		    ->setPath(won ? "colosseum/res/win.png" : "colosseum/res/lose.png");
	}
	const auto& own = fight.sides[isOwn(fight.sides[1].who) ? 1 : 0];
	auto button = row.find<Button>("viewBtn");
	button->setTitle(formatText(peakArena_lang.list("content")[24], fmt::format("{:+}", own.score)));
	button->title().setColor(colorOf(own));
	UITools::initListTap(button, find("scrollView"), [fight] { the<PeakArenaController>().replay(fight); });
}

} // namespace mirevale::peakArena
