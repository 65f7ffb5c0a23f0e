#include "modules/pets/pet/PetMutateView.h"

#include "engine/scene/Action.h"
#include "modules/pets/pet/PetComposeResultView.h"
#include "modules/pets/pet/PetNewMutateView.h"
#include "modules/pets/pet/needsOf.h"
#include "modules/pets/pet/offerLack.h"
#include "pieces/GoodsItem.h"
#include "pieces/PetItem.h"
#include "player/PetController.h"
#include "player/PetEvents.h"
#include "player/RoleEvents.h"
#include "player/ownCoins.h"
#include "player/pet_lang.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/Features.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::pet {

namespace {

/// The first one that can be super-evolved, among those that fight before the others.
const PetVo* readyPet(int typeId) {
	const auto& model = the<PetController>().model;
	for (const auto* pets : {&model.pet_fight_list, &model.pet_unfight_list})
		for (const auto& pet : *pets)
			if (pet.pet_typeId == typeId && pet.pet_star == 7 && pet.pet_shape == 3 && pet.pet_evolve_lv == 9)
				return &pet;
	return nullptr;
}

} // namespace

PetMutateView::PetMutateView()
    : ScreenView("pet/petMutate.xml", {.tab = 3})
    , known(50070, pet_lang)
    , review(
          50071,
          [this](MessageWriter& message) {
	          if (selected < kinds.size()) message.write<"i">(kinds[selected].oldpet_typeId);
          },
          pet_lang)
    , cells(find<ScrollView>("scroll"), [this] {
	    // The light around the chosen one needs room.
	    constexpr Size room{106, 100};
	    auto cell = make<PetItem>();
	    cell->setName("kind");
	    cell->setScale(0.88f);
	    cell->setPosition(room.width / 2, room.height / 2);
	    UITools::initListTap(cell, find("scroll"), [this](Node& sender) { select(static_cast<size_t>(sender.tag())); });
	    auto place = make<Node>();
	    place->setSize(room);
	    place->add(cell);
	    return place;
    }) {
	onTap("composeBtn", [] { the<Features>().open("petCompose"); });
	onTap("addBtn", [this] { putIn(); });
	onTap("startBtn", [this] { start(); });
	onTap("newPetImg", [this] {
		if (review) open<PetNewMutateView>(*review);
	});
	shows(known, [this](const auto& now) { showKinds(now); });
	keep(review.watch([this] { return isShown() && selected < kinds.size(); },
	                  [this](const MutateReview&) { refresh(); }));
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showPrice(); });
	shows(the<BagController>().items, [this](const auto&) { showPrice(); });
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (!isShown() || !find("flying")->children().empty()) return;
		// The pet may have changed.
		if (pet) putIn();
		if (review) review.ask();
	});
}

void PetMutateView::onEnter() {
	ScreenView::onEnter();
	find<ScrollView>("scroll")->scrollToStart();
	select(0);
}

void PetMutateView::onExit() {
	endFlight();
	ScreenView::onExit();
}

void PetMutateView::showKinds(const std::vector<MutateKind>& now) {
	if (kinds == now) return;
	kinds = now;
	cells.show(kinds.size(), [this](Node& place, size_t i) {
		auto cell = place.find<PetItem>("kind");
		cell->setPet(kinds[i].pet_typeId);
		cell->setSkillColor(6);
		cell->setTag(static_cast<int>(i));
	});
	select(0);
}

void PetMutateView::select(size_t kind) {
	selected = kind;
	pet.reset();
	if (selected < kinds.size()) review.ask();
	refresh();
}

void PetMutateView::putIn() {
	const auto* ready = selected < kinds.size() ? readyPet(kinds[selected].oldpet_typeId) : nullptr;
	if (!ready && !pet) refuse("亲~您还没有七星二转+9的宠物哟");
	pet = ready ? std::optional(*ready) : std::nullopt;
	refresh();
}

void PetMutateView::refresh() {
	for (size_t i = 0; i < cells.count(); ++i) cells.row(i)->find<PetItem>("kind")->setSelect(i == selected);
	const bool isKnown = selected < kinds.size();
	find("altar")->setVisible(isKnown);
	if (isKnown) {
		const int type = kinds[selected].oldpet_typeId;
		const auto& row = Config::Goods[type];
		find<Picture>("petImg")->setPath(fmt::format("icon/head/pet/{}.png", row.icon_id));
		setText("petName", pet ? fmt::format("Lv.{} {}", pet->pet_lv, pet->title()) : row.goods_name);
	}
	constexpr int waiting = 180, there = 255;
	find("petImg")->setVisible(true);
	find("petImg")->setOpacity(pet ? there : waiting);
	find("addBtn")->setVisible(!pet);
	showPrice();
}

void PetMutateView::showPrice() {
	find("next")->setVisible(bool(review));
	find("cost")->setVisible(bool(review));
	if (!review) return;
	find<Picture>("newPet")->setPath(fmt::format("icon/head/pet/{}.png", review->forms[0].typeId));
	setText("newPetName", review->forms[0].name);
	for (const char* stage : {"stageImg", "newStage"})
		find<Picture>(stage)->setPath(fmt::format("stage/res/base_{}.png", review->platform));
	showCost(*find<Label>("price"), fmt::format("金币：{}", review->coins), ownCoins() >= review->coins,
	         Palette::Green);
	auto needs = find<GoodsRow>("needs");
	needs->showNeeds(needsOf(review->needs));
	// The cells stand in the middle, however many there are.
	constexpr float pitch = 122, most = 3.5f;
	const float taken = std::min(most, static_cast<float>(needs->cells().size()));
	find("costs")->setPosition(302 + pitch / 2 * (most - taken), find("costs")->position().y);
}

void PetMutateView::start() {
	// A press may go on while the result comes.
	if (the<PetComposeResultView>().isShown()) return;
	if (!pet) return refuse("亲~您没有符合超进化条件的宠物呦");
	// Nothing is taken before its price was shown.
	if (!review) return review.ask();
	if (ownCoins() < review->coins) return refuse("亲~您的金币不足呦");
	if (const int missing = missingOf(review->needs)) return offerGoods(missing);
	the<Alert>().showAlert({.content = "精灵超进化后将继承原精灵的元素属性，天赋和等级，是否继续？",
	                        .title = "温馨提示",
	                        .confirm = [this, chosen = pet->key] { evolve(chosen); },
	                        .cancelLabel = "取消",
	                        .confirmLabel = "确认"});
}

void PetMutateView::evolve(const Key& chosen) {
	auto& controller = the<PetController>();
	controller.pets.order({.message = MessageWriter(50072).write<"k">(chosen),
	                       .done = [this, &controller](MessageReader& answer, bool here) {
		                       const auto evolved = answer.read<PetVo>();
		                       here ? celebrate(evolved) : tell(fmt::format("{}超进化成功", evolved.title()));
		                       controller.changed({evolved});
	                       }});
}

void PetMutateView::celebrate(const PetVo& evolved) {
	endFlight();
	constexpr double untilResult = 1.5;
	the<Message>().pause(untilResult);
	auto flying = find("flying");
	auto end = [this, evolved] {
		select(selected);
		open<PetComposeResultView>(std::vector{evolved}, "超进化成功");
		endFlight();
	};
	auto put = [flying = flying.get()](const char* name, int last, double frame, Vec2 place,
	                                   std::function<void()> onEnd) {
		auto light = UITools::createAnimate(fmt::format("compose/{}", name), fmt::format("{}_", name), 0, last,
		                                    {.delay = frame, .onEnd = std::move(onEnd)});
		light->setPosition(place);
		flying->add(light);
		return light;
	};
	the<AudioManager>().playEffect("sounds/pet_compose.ogg");
	constexpr Vec2 left{213, 510}, right{437, 510}, middle{327, 506};
	constexpr double flight = 0.6;
	auto leaving = make<Picture>(find<Picture>("petImg")->path());
	leaving->setScale(1.25f);
	leaving->setPosition(left);
	leaving->run(sequence(eased(Ease::SineIn, together(moveTo(flight, middle), scaleTo(flight, 0.2f))), removeSelf()));
	flying->add(leaving);
	find("petImg")->setVisible(false);
	put("compose2", 8, 0.06, left, nullptr);
	put("compose2", 8, 0.06, right, nullptr)->setScale(Vec2{-1, 1});
	flying->after(flight, [put, middle, end] { put("compose1", 6, 0.09, middle, end); });
	// Who has seen it before taps it away.
	UITools::addTouchArea({.parent = flying, .name = "skip", .size = flying->size(), .callback = end});
}

void PetMutateView::endFlight() {
	find("flying")->stopActions();
	find("flying")->removeChildren();
}

} // namespace mirevale::pet
