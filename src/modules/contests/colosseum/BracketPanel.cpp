#include "modules/contests/colosseum/BracketPanel.h"

#include "engine/scene/Picture.h"
#include "engine/ui/Layouts.h"
#include "modules/contests/colosseum/MatchReplayView.h"
#include "modules/contests/colosseum/TeamView.h"
#include "modules/contests/colosseum/colosseum_lang.h"
#include "player/RoleController.h"
#include "ui/ModulesManager.h"
#include "ui/UITools.h"
#include "ui/tell.h"

namespace mirevale::colosseum {

namespace {

constexpr Color bright{253, 255, 117}, dim{155, 225, 255, 70};
constexpr Size slotSize{136, 50};
/// Where the columns of names begin, and how far a line goes until it turns.
constexpr float columns[] = {6, 172, 338, 478}, turn = 12, thickness = 4;
/// The match and the side that the winner of each match goes to; the last one becomes the champion.
struct Next {
	size_t match, side;
};
constexpr Next nextOf[] = {{4, 0}, {4, 1}, {5, 0}, {5, 1}, {6, 0}, {6, 1}};

} // namespace

BracketPanel::BracketPanel(const Ref<Node>& newRoot, std::function<void()> openBets)
    : root(newRoot)
    , tree(newRoot->find("tree"))
    , marker(newRoot->find("marker")) {
	build();
	UITools::initButton(root->find("betsBtn"), std::move(openBets));
	UITools::initButton(root->find("ownBtn"), [] {
		if (const auto* role = mainRole()) open<TeamView>(role->key);
	});
	root->find("own")->setVisible(false);
	marker->setVisible(false);
	marker->run(forever(rotateBy(3, 180)));
}

void BracketPanel::build() {
	const float height = tree->size().height, pitch = height / 8;
	// The middle of each name, column by column.
	std::vector<float> rows;
	for (int i = 0; i < 8; ++i) rows.push_back(height - pitch * (static_cast<float>(i) + 0.5f));
	size_t match = 0;
	for (int column = 0; column < 3; ++column) {
		std::vector<float> next;
		const float left = columns[column], right = left + slotSize.width, joint = right + turn;
		for (size_t i = 0; i + 1 < rows.size(); i += 2, ++match) {
			Place& place = places.emplace_back();
			const float middle = (rows[i] + rows[i + 1]) / 2;
			next.push_back(middle);
			for (size_t side : {0u, 1u}) {
				const float y = rows[i + side];
				addLine(place.lines[side], {right, y - thickness / 2, turn, thickness});
				addLine(place.lines[side],
				        {joint - thickness / 2, std::min(y, middle), thickness, std::abs(y - middle)});
				addLine(place.lines[side], {joint, middle - thickness / 2, columns[column + 1] - joint, thickness});
				place.slots[side] = addSlot({left + slotSize.width / 2, y});
				UITools::initButton(place.slots[side], [this, match, side] {
					if (match < bracket.matches.size() && bracket.matches[match].sides[side].who)
						open<TeamView>(bracket.matches[match].sides[side].who);
				});
			}
		}
		rows = std::move(next);
	}
	champion = addSlot({columns[3] + slotSize.width / 2, rows[0]});
	champion->setPicture("commonUI/button/strong.png");
	// Above all lines.
	match = 0;
	for (Place& place : places) {
		place.replay = make<Button>("commonUI/button/next.png");
		const Vec2 first = place.slots[0]->position(), second = place.slots[1]->position();
		place.replay->setPosition(first.x + 10, (first.y + second.y) / 2);
		place.replay->setScale(0.62f);
		tree->add(place.replay, 2);
		++match;
		UITools::initButton(place.replay, [this, match] { openReplay(static_cast<int>(match)); });
	}
}

Ref<Button> BracketPanel::addSlot(Vec2 at) {
	auto slot = loadLayout("colosseum/slot.xml")->find<Button>("slot");
	slot->detach();
	slot->setPosition(at);
	tree->add(slot, 1);
	return slot;
}

void BracketPanel::addLine(std::vector<Ref<Panel>>& lines, Rect rect) {
	auto line = make<Panel>();
	line->setAnchor({0, 0});
	line->setSize({rect.width, rect.height});
	line->setPosition(rect.x, rect.y);
	line->setColor(dim);
	tree->add(line);
	lines.push_back(line);
}

void BracketPanel::openReplay(int match) const {
	if (match >= currMatch) return refuse(colosseum_lang.list("content")[8]);
	open<MatchReplayView>(match);
}

void BracketPanel::show(Button& slot, const std::string& name, bool lit, bool own) {
	slot.setTitle(name);
	slot.title().setColor(own ? bright : Color{255, 255, 255});
	slot.setOpacity(name.empty() ? 90 : 255);
	slot.setBright(lit);
}

void BracketPanel::updateDiagram(const Bracket& newBracket) {
	bracket = newBracket;
	if (bracket.matches.size() > places.size()) bracket.matches.resize(places.size());
	for (auto& place : places)
		for (size_t side : {0u, 1u}) {
			show(*place.slots[side], "", true);
			for (auto& line : place.lines[side]) line->setColor(dim);
		}
	show(*champion, "", true);
	currMatch = 0;
	marker->setVisible(false);
	tree->setVisible(!bracket.matches.empty());
	root->find("empty")->setVisible(bracket.matches.empty());
	for (size_t i = 0; i < bracket.matches.size(); ++i) showMatch(i);
	root->find("own")->setVisible(bracket.is_joined);
}

void BracketPanel::showMatch(size_t i) {
	const Match& match = bracket.matches[i];
	auto mark = [this](const Node& widget, float scale) {
		marker->setVisible(true);
		marker->setScale(scale);
		marker->setPosition(widget.position());
	};
	if (match.winner_id == 0 && currMatch == 0) {
		currMatch = static_cast<int>(i) + 1;
		mark(*places[i].replay, 0.7f);
	}
	for (size_t side : {0u, 1u}) {
		const auto& player = match.sides[side];
		const bool won = match.winner_id != 0 && player.who.id == match.winner_id, own = isOwn(player.who);
		if (!player.name.empty()) show(*places[i].slots[side], player.name, won || match.winner_id == 0, own);
		if (!won) continue;
		for (auto& line : places[i].lines[side]) line->setColor(bright);
		if (i < std::size(nextOf))
			show(*places[nextOf[i].match].slots[nextOf[i].side], player.name, true, own);
		else
			show(*champion, player.name, true, own);
	}
	if (i + 1 == places.size() && currMatch == 0) {
		currMatch = finalMatch + 1;
		mark(*champion, 1);
	}
}

} // namespace mirevale::colosseum
