#include "ui/ListView.h"

#include "ui/ColorUtils.h"
#include "ui/UITools.h"

namespace mirevale {

namespace {

constexpr float space = 3;
/// Seconds of each part of the unfolding, and how far a group swings beyond its place.
constexpr double step = 0.15;
constexpr float swing = 10;

} // namespace

ListView::ListView(Params newParams)
    : params(std::move(newParams)) {
	if (params.innerWidth <= 0) params.innerWidth = params.width - 20;
	if (params.innerHeight <= 0) params.innerHeight = params.height - 5;
	add(rows);
	initItems(std::exchange(params.groups, {}));
}

void ListView::initItems(std::vector<Group> groups) {
	params.groups = std::move(groups);
	for (auto& button : std::exchange(tab_list, {})) button->remove();
	int group = 0;
	for (const Group& each : params.groups) {
		auto button = makeButton({params.width, params.height});
		button->setTitle(each.title);
		button->title().setBold(true);
		button->setPosition(0, -static_cast<float>(group) * (params.height + space));
		UITools::initListTap(button, nullptr, [this, number = ++group] { selectGroup(number); });
		add(button);
		tab_list.push_back(button);
	}
	unfold(tab_list.empty() ? 0 : 1);
}

Ref<Button> ListView::makeButton(Size size) {
	auto button = make<Button>(params.normal_skin);
	button->setSlices(params.slices);
	button->setSize(size);
	button->setFit(true);
	button->title().setFontSize(params.font_size);
	button->title().setColor(ColorUtils::getRgbaColor(Palette::Green));
	return button;
}

void ListView::selectGroup(int group) {
	unfold(group == open ? 0 : group);
	if (auto callback = params.callback2) callback(open);
}

void ListView::selectItem(int entry) {
	if (open == 0) return;
	const auto& values = params.groups[static_cast<size_t>(open - 1)].values;
	if (entry < 1 || entry > static_cast<int>(values.size())) return;
	// The callback may fill the list anew.
	Entry chosen = values[static_cast<size_t>(entry - 1)];
	if (auto callback = params.callback) callback(chosen, open);
}

void ListView::unfold(int group) {
	open = group;
	for (size_t i = 0; i < tab_list.size(); ++i) {
		bool chosen = static_cast<int>(i) + 1 == open;
		tab_list[i]->setPicture(chosen ? params.select_skin : params.normal_skin);
		tab_list[i]->title().setColor(ColorUtils::getRgbaColor(chosen ? Palette::Gold : Palette::Green));
	}
	fillRows();
	arrange();
}

void ListView::fillRows() {
	rows->setVisible(false);
	const std::vector<Entry> none;
	const auto& values = open > 0 ? params.groups[static_cast<size_t>(open - 1)].values : none;
	size_t count = values.size();
	while (item_list.size() < count) {
		auto button = makeButton({params.innerWidth, params.innerHeight});
		rows->add(button);
		item_list.push_back(button);
		UITools::initListTap(button, nullptr,
		                     [this, entry = static_cast<int>(item_list.size())] { selectItem(entry); });
	}
	for (size_t i = 0; i < item_list.size(); ++i) {
		Button& button = *item_list[i];
		button.setVisible(i < count);
		if (i >= count) continue;
		button.setTitle(values[i].title);
		button.title().setColor(ColorUtils::getRgbaColor(values[i].color > 0 ? values[i].color : Palette::Green));
		button.setPosition(0, static_cast<float>(count - i - 1) * (params.innerHeight + space));
	}
	list_height = static_cast<float>(tab_list.size()) * (params.height + space);
	item_height = static_cast<float>(count) * (params.innerHeight + space);
}

void ListView::arrange() {
	float pitch = params.height + space;
	for (size_t i = 0; i < tab_list.size(); ++i) {
		bool onTop = open == 0 || static_cast<int>(i) < open;
		Vec2 target{0, -static_cast<float>(i) * pitch - (onTop ? 0 : item_height)};
		Button& button = *tab_list[i];
		button.stopActions();
		if (button.position() == target) continue;
		Vec2 beyond = target + Vec2{0, onTop ? swing : -swing};
		button.run(sequence(moveTo(step, beyond), moveTo(step, target)));
	}
	rows->stopActions();
	if (open > 0)
		rows->after(step, [this, pitch] {
			rows->setPosition(0, -static_cast<float>(open - 1) * pitch - item_height - space);
			rows->setVisible(true);
		});
}

} // namespace mirevale
