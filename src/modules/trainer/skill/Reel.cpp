#include "modules/trainer/skill/Reel.h"

#include "modules/trainer/skill/SkillUtils.h"

namespace mirevale::skill {

namespace {
/// Between two entries.
constexpr float ItemHeight = 130;

int modulo(int value, int divisor) { return (value % divisor + divisor) % divisor; }
} // namespace

Reel::Reel(Size window) {
	setSize(window);
	setAnchor({0.5f, 0.5f});
	setClips(true);
	shown.fill(std::numeric_limits<int>::min());
	for (auto& each : cells) {
		each = make<GoodsItem>();
		add(each);
	}
	setRow(0);
}

GoodsItem& Reel::cell(int index) const { return *cells[static_cast<size_t>(modulo(index, cellCount))]; }

void Reel::setRow(float newRow) {
	row = newRow;
	int first = static_cast<int>(std::floor(row)) - 1;
	for (int index = first; index < first + cellCount; ++index) {
		auto& one = cell(index);
		// The name stands below the cell.
		constexpr float nameHeight = 12;
		one.setPosition(size().width / 2,
		                size().height / 2 + nameHeight - (static_cast<float>(index) - row) * ItemHeight);
		int& entry = shown[static_cast<size_t>(modulo(index, cellCount))];
		if (entry == index) continue;
		entry = index;
		int place = modulo(index, entries);
		int skill = skillId(place / kinds + 1, place % kinds + 1, 1);
		one.setGoodsImg(inscriptionOf(skill));
		one.setGoodsName(Config::Skill[skill].name);
		one.setGoodsColor(0);
	}
}

void Reel::show(int entry) {
	stopActions();
	stopped = nullptr;
	for (auto& each : cells) each->setGlow(false);
	setRow(static_cast<float>(modulo(entry - 1, entries)));
}

void Reel::spin(int entry, int least, double seconds, std::function<void()> onStop) {
	show(static_cast<int>(std::lround(row)) + 1);
	int from = static_cast<int>(row);
	target = from + least + modulo(entry - 1 - from - least, entries);
	stopped = std::move(onStop);
	run(sequence(eased(Ease::SineInOut, gradual(seconds,
	                                            [this, from](Node&) -> Change {
		                                            return [this, from](float share) {
			                                            setRow(static_cast<float>(from) +
			                                                   static_cast<float>(target - from) * share);
		                                            };
	                                            })),
	             call([this] { finish(); })));
}

void Reel::finish() {
	if (!stopped) return;
	stopActions();
	setRow(static_cast<float>(target));
	std::exchange(stopped, nullptr)();
}

} // namespace mirevale::skill
