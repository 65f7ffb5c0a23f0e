#include "pieces/PetChangePosView.h"

#include "pieces/PetSelectView.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"

namespace mirevale {

PetChangePosView::PetChangePosView()
    : ScreenView("pet/petChangePos.xml", {.tab = 3}) {
	const std::vector<Vec2> places = {{115, 622}, {320, 622}, {525, 622}, {115, 230}, {320, 230}, {525, 230}};
	std::vector<Ref<Node>> figures;
	auto grid = find("grid");
	// Light rises from every position.
	for (Vec2 place : places) {
		auto ring = UITools::createAnimate("team/teamCycle", "teamCycle_", 1, 12, {.forever = true}, true);
		ring->setPosition(place - Vec2{0, 56});
		ring->setScale(1.5f);
		auto beam = UITools::createAnimate("team/teamLight", "teamLight_", 1, 12, {.forever = true});
		beam->setPosition(place + Vec2{0, 20});
		beam->setScale(1.5f);
		grid->add(ring);
		grid->add(beam);
	}
	for (size_t i = 0; i < places.size(); ++i) {
		figures.push_back(make<PetFigure>());
		grid->add(figures.back());
	}
	board = std::make_unique<DragBoard>(std::move(figures),
	                                    DragBoard::Params{
	                                        .places = places,
	                                        .reach = 100,
	                                        .movable = [this](int place) { return !isOtherRole && petAt(place); },
	                                        .onDrop = [this](int from, int to) { return move(from, to); },
	                                        .onSilence = [] { the<PetController>().pets.ask(); },
	                                        .onTap =
	                                            [this](int place) {
		                                            if (!isOtherRole && !petAt(place))
			                                            open<PetSelectView>(nullptr, place + 1);
	                                            },
	                                    });
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown() && !isOtherRole) refresh();
	});
}

void PetChangePosView::setInfo(const std::vector<PetVo>* others) {
	isOtherRole = others;
	find("hint")->setVisible(!isOtherRole);
	fight_list.clear();
	if (others)
		for (const auto& pet : *others) fight_list[pet.pet_pos] = pet;
}

void PetChangePosView::onEnter() {
	ScreenView::onEnter();
	board->reset();
	refresh();
}

const PetVo* PetChangePosView::petAt(int place) const {
	auto found = fight_list.find(place + 1);
	return found == fight_list.end() ? nullptr : &found->second;
}

void PetChangePosView::refresh() {
	if (!isOtherRole) {
		fight_list.clear();
		for (const auto& pet : the<PetController>().model.pet_fight_list) fight_list[pet.pet_pos] = pet;
	}
	int64_t total = 0;
	for (const auto& [position, pet] : fight_list) total += pet.fight_num;
	setText("total", std::to_string(total));
	for (int place = 0; place < 6; ++place) {
		auto& figure = static_cast<PetFigure&>(board->cell(place));
		figure.setPetInfo(petAt(place));
		figure.setVisible(petAt(place) || !isOtherRole);
	}
}

bool PetChangePosView::move(int from, int to) {
	std::vector<Placing> team;
	for (const auto& [position, pet] : fight_list) {
		int place = position - 1;
		team.push_back({pet.key, (place == from ? to : place == to ? from : place) + 1});
	}
	return the<PetController>().placePets(team, [this](bool agreed, bool) { board->finish(agreed); });
}

} // namespace mirevale
