#include "modules/pets/pet/PetEvolveView.h"

#include "config/Elves.h"
#include "core/Edition.h"
#include "engine/scene/Action.h"
#include "modules/pets/pet/PetBackEvolveView.h"
#include "modules/pets/pet/PetComposeSelectView.h"
#include "modules/pets/pet/PetRefineView.h"
#include "modules/pets/pet/needsOf.h"
#include "modules/pets/pet/offerLack.h"
#include "pieces/GoodsRow.h"
#include "pieces/PetItem.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/RoleEvents.h"
#include "player/ownCoins.h"
#include "player/pet_lang.h"
#include "ui/Alert.h"
#include "ui/Features.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::pet {

namespace {

bool isHighest(const PetVo& pet) { return pet.pet_shape % 3 == 0 && pet.pet_evolve_lv >= 9; }
constexpr const char* highestText = "已进化到最大形态";
void tellHighest() { refuse(highestText); }

/// Whether a pet at the end of its evolution can go on as another family.
bool canMutate(const PetVo& pet) {
	const int family = Config::Elves[pet.pet_typeId].kind;
	return pet.pet_star == 7 && pet.pet_shape == 3 && isHighest(pet) && !the<Edition>().MIREVALE_EXAMINE &&
	       std::ranges::any_of(Config::Elves, [&](const Config::ElvesRow& row) { return row.from == family; });
}

std::vector<PetVo> evolvingTeam() {
	std::vector<PetVo> pets;
	std::ranges::copy_if(the<PetController>().model.pet_fight_list, std::back_inserter(pets),
	                     [](const PetVo& pet) { return pet.pet_star >= starsToEvolve; });
	return pets;
}

} // namespace

PetEvolveView::PetEvolveView()
    : ScreenView("pet/petEvolve.xml", {.tab = 3})
    , pet_review(
          50032,
          [this](MessageWriter& message) {
	          if (info() && select_pet) message.write<"kk">(info()->key, select_pet->key);
          },
          pet_lang)
    , pages(find<PageView>("PageView_2")) {
	onTap("Button_2", [this] { evolve(); });
	onTap("Button_3", [this] {
		if (const auto* pet = info())
			pet->pet_shape > 3 ? void(open<PetRefineView>(*pet)) : void(open<PetBackEvolveView>(*pet));
	});
	onTap("food", [this] { choose(); });
	onTap("composeBtn", [] { the<Features>().open("petCompose"); });
	pages->onTurned([this](int page) { turned(static_cast<size_t>(page)); });
	keep(pet_review.watch([this] { return isShown() && select_pet; }, [this](const auto&) { showReview(); }));
	listen(GlobalEventType::COIN_AND_GOLD_UPDATE, [this] { showPrice(); });
	shows(the<BagController>().items, [this](const auto&) { showNeeds(); });
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		if (isShown()) refresh();
	});
}

const PetVo* PetEvolveView::info() const { return select < pet_vo_list.size() ? &pet_vo_list[select] : nullptr; }

void PetEvolveView::setInfo(int position) {
	const auto& team = the<PetController>().model.pet_fight_list;
	pet_vo_list = evolvingTeam();
	select = 0;
	if (position < 1 || position > std::ssize(team)) return;
	auto found = std::ranges::find(pet_vo_list, team[static_cast<size_t>(position - 1)].key, &PetVo::key);
	if (found != pet_vo_list.end()) select = static_cast<size_t>(found - pet_vo_list.begin());
}

void PetEvolveView::onEnter() {
	ScreenView::onEnter();
	select_pet.reset();
	refresh();
	pages->turnTo(static_cast<int>(select), 0);
}

void PetEvolveView::refresh() {
	const Key before = info() ? info()->key : Key{};
	pet_vo_list = evolvingTeam();
	auto same = std::ranges::find(pet_vo_list, before, &PetVo::key);
	if (same == pet_vo_list.end()) select_pet.reset();
	const size_t former = select;
	select = same == pet_vo_list.end() ? 0 : static_cast<size_t>(same - pet_vo_list.begin());
	showPages();
	// The team may have been put into another order elsewhere.
	if (select != former) pages->turnTo(static_cast<int>(select), 0);
	// Whoever was chosen may be gone or locked by now. Else what it would make is asked for anew.
	if (select_pet) {
		auto pets = PetUtils::getEvolveList(info()->pet_star);
		auto known = std::ranges::find(pets, select_pet->key, &PetVo::key);
		select_pet = known == pets.end() ? std::nullopt : std::optional(*known);
	}
	setSelectPet(select_pet);
}

void PetEvolveView::showPages() {
	for (size_t i = 0; i < std::max(forms.size(), pet_vo_list.size()); ++i) {
		if (i == forms.size()) pages->add(forms.emplace_back(make<PetForms>()));
		forms[i]->setVisible(i < pet_vo_list.size());
		if (i < pet_vo_list.size()) forms[i]->setPetInfo(pet_vo_list[i]);
	}
	pages->arrange();
}

void PetEvolveView::turned(size_t page) {
	if (page == select || page >= pet_vo_list.size()) return;
	select = page;
	setSelectPet(std::nullopt);
}

void PetEvolveView::choose() {
	if (!info()) return;
	if (isHighest(*info())) return tellHighest();
	open<PetComposeSelectView>(PetUtils::getEvolveList(info()->pet_star),
	                           [this](const PetVo& pet) { setSelectPet(pet); });
}

void PetEvolveView::setSelectPet(std::optional<PetVo> pet) {
	const auto* target = info();
	select_pet = target ? std::move(pet) : std::nullopt;
	select_pet ? pet_review.ask() : pet_review.forget();
	auto food = find<PetItem>("food");
	food->setPetInfo(select_pet ? &*select_pet : nullptr);
	food->setPetStar(select_pet ? select_pet->pet_star : 0);
	food->setPetName(select_pet ? fmt::format("Lv.{} {}", select_pet->pet_lv, select_pet->title()) : "",
	                 select_pet ? PetUtils::starColor(select_pet->pet_star) : 1);
	showReview();
}

void PetEvolveView::showReview() {
	const auto* target = info();
	const auto* review = pet_review ? &*pet_review : nullptr;
	const bool hasEvolved = target && (target->pet_evolve_lv > 0 || target->pet_shape > 1);
	find("Button_3")->setVisible(hasEvolved);
	// Alone it stands in the middle.
	auto evolveBtn = find("Button_2");
	evolveBtn->setPosition(root->size().width / 2 + (hasEvolved ? 110.f : 0.f), evolveBtn->position().y);
	evolveBtn->setVisible(target);
	find("taken")->setVisible(target);
	find("nobody")->setVisible(!target);
	find("hint")->setVisible(!select_pet);
	showNeeds();
	showPrice();
	find("worth")->setVisible(target);
	if (!target) return;

	setText("hint", canMutate(*target)   ? "已进化到最大形态，\n在精灵合成里还能超进化"
	                : isHighest(*target) ? highestText
	                                     : "放入一只同星级的精灵，\n它会被用掉，换来进化");
	find<Button>("Button_3")->setTitle(target->pet_shape > 3 ? "洗 练" : "退 化");
	const bool none = PetUtils::getEvolveList(target->pet_star).empty();
	setText("star", none && !isHighest(*target) ? formatText(pet_lang.list("content")[6], target->pet_star) : "");
	showWorth(*root, *target, review ? &review->pet : nullptr);
	if (review && (!review->needs.empty() || review->pet.pet_shape != target->pet_shape))
		forms[select]->compare(review->pet);
	else
		forms[select]->setPetInfo(*target);
}

void PetEvolveView::showNeeds() {
	auto needs = find<GoodsRow>("needs");
	needs->showNeeds(needsOf(pet_review ? pet_review->needs : std::vector<Need>()));
	// What is taken stands in the middle, however much it is.
	constexpr float alone = 443, need = 105, most = 3;
	const float taken = std::min(most, static_cast<float>(needs->cells().size()));
	auto costs = find("costs");
	costs->stopActions();
	costs->run(eased(Ease::SineOut, moveTo(0.15, {alone - need / 2 * taken, costs->position().y})));
}

void PetEvolveView::showPrice() {
	const int coins = pet_review ? pet_review->coins : 0;
	showCost(*find<Label>("price"), formatText(pet_lang.list("content")[7], coins), ownCoins() >= coins, Palette::Gold);
	find("price")->setVisible(pet_review || !select_pet);
}

void PetEvolveView::evolve() {
	const auto* target = info();
	if (!target) return;
	if (isHighest(*target)) return tellHighest();
	if (!select_pet) {
		if (PetUtils::getEvolveList(target->pet_star).empty()) UITools::showLeader(UITools::Pets);
		return;
	}
	// Nothing is taken that hasn't been shown; whoever was refused is told why once more.
	if (!pet_review) return pet_review.ask();
	if (!PetUtils::isPrecious(*select_pet, target->pet_star)) return useUp(*target, *select_pet);
	the<Alert>().showAlert(
	    {.content = fmt::format("进化会用掉Lv.{}的{}，是否继续？", select_pet->pet_lv, select_pet->title()),
	     .confirm = [this, pet = *target, food = *select_pet] { useUp(pet, food); }});
}

void PetEvolveView::useUp(const PetVo& target, const PetVo& food) {
	auto& controller = the<PetController>();
	controller.pets.order({.message = MessageWriter(50031).write<"kk">(target.key, food.key),
	                       .done =
	                           [this, &controller, eaten = food.key](MessageReader& answer, bool here) {
		                           answer.read<"ii">();
		                           const auto evolved = answer.read<PetVo>();
		                           if (here && info() && info()->key == evolved.key) {
			                           forms[select]->celebrate(evolved);
			                           setSelectPet(std::nullopt);
			                           greetWorth(*root);
		                           } else {
			                           tell(fmt::format("{}进化成功", evolved.title()));
		                           }
		                           controller.changed({evolved}, {eaten});
	                           },
	                       .refused =
	                           [&controller, missing = missingOf(pet_review.orEmpty().needs)](int code) {
		                           controller.pets.refuse(code);
		                           offerLack(code, missing);
	                           }});
}

} // namespace mirevale::pet
