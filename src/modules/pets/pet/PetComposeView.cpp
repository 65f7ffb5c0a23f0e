#include "modules/pets/pet/PetComposeView.h"

#include "core/Edition.h"
#include "modules/pets/pet/PetComposeResultView.h"
#include "modules/pets/pet/PetComposeSelectView.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/RoleEvents.h"
#include "player/ownCoins.h"
#include "player/pet_lang.h"
#include "player/workOn.h"
#include "ui/Alert.h"
#include "ui/AudioManager.h"
#include "ui/Features.h"
#include "ui/Message.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::pet {

namespace {

std::vector<Key> keysOf(const std::vector<PetVo>& pets) {
	std::vector<Key> keys;
	for (const auto& pet : pets) keys.push_back(pet.key);
	return keys;
}

} // namespace

PetComposeView::PetComposeView()
    : ScreenView("pet/petCompose.xml", {.tab = 3})
    , review(
          50041, [this](MessageWriter& message) { message.list<"k">(keysOf(chosen())); }, pet_lang) {
	for (size_t i = 0; i < places; ++i) {
		cells[i] = find<PetItem>(fmt::format("place{}", i + 1));
		UITools::initButton(cells[i], [this, i] { choose(i); });
	}
	onTap("Button_2", [this] { compose(); });
	onTap("Button_3", [this] { autoSelect(); });
	onTap("mutateBtn", [] { the<Features>().open("petMutate"); });
	find("mutateBtn")->setVisible(!the<Edition>().MIREVALE_EXAMINE);
	keep(review.watch([this] { return isShown() && chosen().size() == places; },
	                  [this](const ComposeReview&) { showReview(); }));
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showReview(); });
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown()) refreshItems();
	});
}

void PetComposeView::setInfo(std::vector<PetVo> pets) {
	for (size_t i = 0; i < places; ++i) auto_list[i] = i < pets.size() ? std::optional(pets[i]) : std::nullopt;
}

void PetComposeView::onEnter() {
	ScreenView::onEnter();
	refreshItems();
}

void PetComposeView::onExit() {
	endFlight();
	ScreenView::onExit();
}

std::vector<PetVo> PetComposeView::chosen() const {
	std::vector<PetVo> pets;
	for (const auto& pet : auto_list)
		if (pet) pets.push_back(*pet);
	return pets;
}

void PetComposeView::refreshItems() {
	// Whoever was chosen may be gone or locked by now.
	const auto fitting = PetUtils::getComposeSelectList({});
	for (auto& pet : auto_list) {
		if (!pet) continue;
		auto known = std::ranges::find(fitting, pet->key, &PetVo::key);
		pet = known == fitting.end() ? std::nullopt : std::optional(*known);
	}
	for (size_t i = 0; i < places; ++i) {
		const auto& pet = auto_list[i];
		cells[i]->setPetInfo(pet ? &*pet : nullptr);
		cells[i]->setPetStar(pet ? pet->pet_star : 0);
		cells[i]->setPetName(pet ? fmt::format("Lv.{} {}", pet->pet_lv, pet->title()) : "",
		                     pet ? PetUtils::starColor(pet->pet_star) : 1);
		find(fmt::format("stream{}", i + 1))->setVisible(pet.has_value());
	}
	chosen().size() == places ? review.ask() : review.forget();
	showReview();
}

void PetComposeView::showReview() {
	auto result = find<PetItem>("result");
	const bool isFull = chosen().size() == places;
	result->setEmpty(false);
	if (isFull) result->setPicture("commonUI/newres/question.png");
	const auto [star, coins] = review.orEmpty();
	result->setPetStar(star);
	if (star > 0) result->setSkillColor(star);
	showCost(*find<Label>("price"), fmt::format("消耗金币：{}", coins), ownCoins() >= coins, Palette::Gold);
	find("price")->setVisible(review || !isFull);
}

bool PetComposeView::isBusy() const {
	// A press may go on while the result comes.
	return the<PetComposeResultView>().isShown() || !find("flying")->children().empty() || Orders::isOrdering(50040);
}

void PetComposeView::autoSelect() {
	if (isBusy()) return;
	auto groups = PetUtils::getComposeList();
	const auto isPlain = [](const PetVo& pet) { return !PetUtils::isPrecious(pet, pet.pet_star); };
	// Of the groups that are large enough the first one that needs nobody whom the player would be asked about.
	const auto worth = [&](const std::vector<PetVo>& group) {
		const auto plain = static_cast<size_t>(std::ranges::count_if(group, isPlain));
		return std::pair(std::min(group.size(), places), std::min(plain, places));
	};
	auto best = std::ranges::max_element(groups, {}, worth);
	if (best->empty()) return refuse(pet_lang.list("content")[17]);
	std::ranges::stable_partition(*best, isPlain);
	setInfo(*best);
	refreshItems();
}

void PetComposeView::choose(size_t place) {
	if (isBusy()) return;
	open<PetComposeSelectView>(PetUtils::getComposeSelectList(chosen()), [this, place](const PetVo& pet) {
		auto_list[place] = pet;
		refreshItems();
	});
}

void PetComposeView::compose() {
	if (isBusy()) return;
	auto pets = chosen();
	if (pets.size() < places) return refuse(pet_lang.list("content")[17]);
	// Nothing is taken that hasn't been shown; whoever was refused is told why once more.
	if (!review) return review.ask();
	const auto dear = [](const PetVo& pet) { return PetUtils::isPrecious(pet, pet.pet_star); };
	if (std::ranges::none_of(pets, dear)) return merge(pets);
	const bool evolved =
	    std::ranges::any_of(pets, [](const PetVo& pet) { return pet.pet_evolve_lv > 0 || pet.pet_shape > 1; });
	const bool raised = std::ranges::any_of(pets, [](const PetVo& pet) { return workOn(pet).isDear(); });
	the<Alert>().showAlert({.content = evolved  ? std::string(pet_lang.list("content")[9])
	                                   : raised ? "合成材料中有培养过的精灵，是否继续？"
	                                            : "合成材料中有天命精灵，是否继续？",
	                        .confirm = [this, pets] { merge(pets); }});
}

void PetComposeView::merge(const std::vector<PetVo>& pets) {
	auto& controller = the<PetController>();
	controller.pets.order({.message = MessageWriter(50040).list<"k">(keysOf(pets)),
	                       .done =
	                           [this, &controller, eaten = keysOf(pets)](MessageReader& answer, bool here) {
		                           answer.read<"ii">();
		                           const auto made = answer.list<PetVo>();
		                           the<AudioManager>().playEffect("sounds/pet_compose.ogg");
		                           if (here)
			                           celebrate(made);
		                           else
			                           for (const auto& pet : made) tell(fmt::format("合成成功：{}", pet.title()));
		                           controller.changed(made, eaten);
	                           },
	                       .refused =
	                           [&controller](int code) {
		                           constexpr int noCoins = 9, noMaterial = 14, otherStars = 18;
		                           controller.pets.refuse(code);
		                           if (code == noMaterial || code == otherStars) UITools::showLeader(UITools::Pets);
		                           if (code == noCoins) UITools::showLeader(UITools::Coins);
	                           }});
}

void PetComposeView::celebrate(std::vector<PetVo> pets) {
	endFlight();
	constexpr double flight = 0.45, untilResult = 1.2;
	the<Message>().pause(untilResult);
	auto end = [this, pets = std::move(pets)] {
		open<PetComposeResultView>(pets);
		endFlight();
	};
	auto flying = find("flying");
	Vec2 middle = find("result")->position();
	for (size_t i = 0; i < places; ++i) {
		if (!auto_list[i]) continue;
		auto figure = make<Picture>(fmt::format("icon/head/pet/{}.png", auto_list[i]->icon_id));
		figure->setScale(0.6f);
		figure->setPosition(cells[i]->position());
		figure->run(
		    sequence(eased(Ease::SineIn, together(moveTo(flight, middle), scaleTo(flight, 0.2f))), removeSelf()));
		flying->add(figure);
	}
	setInfo({});
	refreshItems();
	flying->after(flight, [flying = flying.get(), middle, end] {
		auto light = make<Picture>("copy/res/shine.png");
		light->setAdditive(true);
		light->setScale(0.2f);
		light->setPosition(middle);
		light->run(sequence(eased(Ease::SineOut, together(scaleTo(0.5, 1.6f), rotateBy(0.5, 90))), call(end)));
		flying->add(light);
	});
	// Who has seen it before taps it away.
	UITools::addTouchArea({.parent = flying, .name = "skip", .size = flying->size(), .callback = end});
}

void PetComposeView::endFlight() {
	find("flying")->stopActions();
	find("flying")->removeChildren();
}

} // namespace mirevale::pet
