#include "modules/activities/activity/play/FlowerRankingPage.h"

#include "player/FashionUtils.h"
#include "player/RoleController.h"

namespace mirevale::activity {

namespace {

constexpr int merged = 1000;

/// Servers whose numbers are so far from the own one belong to others.
bool isForeign(int server) { return mainRole() && std::abs(server - mainRole()->key.server) > merged; }

} // namespace

void FlowerRankingPage::Loved::read(engine::MessageReader& message) {
	int level = 0;
	std::tie(place, who, name, level, sex, flowers) = message.read<"ckshci">();
}

void FlowerRankingPage::Lists::read(engine::MessageReader& message) {
	for (auto& list : lists) {
		list = message.list<Loved>();
		std::ranges::stable_sort(list, std::greater(), &Loved::flowers);
	}
}

void FlowerRankingPage::Holder::read(engine::MessageReader& message) {
	std::tie(number, who, job, name, text, life, attack, costume) = message.read<"ckcssiic">();
}

FlowerRankingPage::FlowerRankingPage()
    : ActivityPage("activity/play/flowerRanking.xml")
    , rows{RowList<>(find<ScrollView>("ranking1"), "activity/play/flowerLine.xml"),
           RowList<>(find<ScrollView>("ranking2"), "activity/play/flowerLine.xml")} {
	help = "flowerRank";
	for (int number : {1, 2}) showTitle(number, nullptr);
	shows(loved, [this](const Lists& now) { show(now); });
	shows(holders, [this](const auto& now) {
		auto sorted = now;
		std::ranges::stable_sort(sorted, {}, &Holder::number);
		for (size_t i = 0; i < rows.size(); ++i)
			showTitle(static_cast<int>(i) + 1, i < sorted.size() ? &sorted[i] : nullptr);
	});
}

void FlowerRankingPage::show(const Lists& now) {
	for (size_t i = 0; i < rows.size(); ++i) {
		const auto& list = now.lists[i];
		rows[i].show(list.size(), [&](Node& row, size_t k) {
			const Loved& each = list[k];
			row.find<Label>("name")->setText(
			    isForeign(each.who.server) ? formatText(activity_lang["foreign"], each.name)
			                               : formatText(activity_lang["server"], each.name, each.who.server % merged));
			row.find<Label>("value")->setText(std::to_string(each.flowers));
			row.find<Picture>("sign")->setPath(each.sex > 0 ? fmt::format("icon/job/job{}.png", each.sex) : "");
			UITools::initListTap(row.shared_from_this(), find(fmt::format("ranking{}", i + 1)),
			                     [who = each.who] { the<RoleController>().showPlayer(who); });
		});
	}
}

void FlowerRankingPage::showTitle(int number, const Holder* holder) {
	constexpr int before = 13;
	auto row = find(fmt::format("title{}", number));
	row->find<Picture>("title")->setPath(fmt::format("icon/title/title{}.png", before + number));
	std::string name(activity_lang["vacant"]);
	if (holder && !holder->name.empty())
		name = formatText(activity_lang[isForeign(holder->who.server) ? "foreignServer" : "server"], holder->name,
		                  holder->who.server % merged);
	row->find<Label>("holder")->setText(name);
	row->find<Label>("text")->setText(holder ? holder->text : "");
	row->find<Label>("attack")->setText(holder ? fmt::format("攻击 +{}", holder->attack) : "");
	row->find<Label>("life")->setText(holder ? fmt::format("生命 +{}", holder->life) : "");
	const bool known = holder && holder->job > 0;
	row->find("unknown")->setVisible(!known);
	row->find<Picture>("portrait")->setPath(known ? FashionUtils::getIconByType(holder->costume, holder->job) : "");
}

} // namespace mirevale::activity
