/*
 * Shows what undoing a pet's last step would give back, and sends the request for it. The screen
 * works on info, the pet, and pet_review, the server's preview, which is empty until an answer has
 * come. setInfo has to run before onEnter, which asks about info. Answers arrive as events and are
 * dropped when the screen is hidden or they name another pet.
 */
#include "modules/pet/PetBackEvolveView.h"

#include "common/Alert.h"
#include "common/Money.h"
#include "common/tell.h"
#include "engine/ui/CheckBox.h"
#include "language/Texts.h"
#include "modules/bag/CustomGoodsView.h"
#include "modules/bag/GoodsRow.h"
#include "modules/pet/PetEvents.h"
#include "modules/pet/PetItem.h"
#include "modules/pet/PetUtils.h"
#include "modules/role/RoleController.h"

namespace mirevale::pet {

PetBackEvolveView::PetBackEvolveView()
    : ScreenView("pet/petBackEvolve.xml", {.tab = 3})
    , forms(find<PetForms>("forms")) {
	onTap("Button_2", [this] { goBack(); });
	// With a preview at hand the tick needs no new question; without one it serves as another try.
	find<CheckBox>("whole")->onChange([this](bool) { pet_review ? refresh() : ask(); });
	listen(PetEventType::PET_BACK_EVOLVE_REVIEW, [this](const BackEvolveReview& review) {
		if (!isShown() || review.info.key != info.key) return;
		pet_review = review;
		refresh();
	});
	listen(PetEventType::PET_BACK_EVOLVE, [this](const PetVo& after, const std::vector<bag::BaseGoods>& goods) {
		if (!isShown() || after.key != info.key) return;
		info = after;
		// The old preview described the step just undone, so the next one is asked for before the
		// returned goods are shown.
		ask();
		bag::CustomGoodsView::getInstance().setInfo(goods);
	});
	listen(PetEventType::PET_BACK_EVOLVE_REFUSED, [this] {
		if (isShown()) ask();
	});
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		const auto& pets = PetController::getInstance().model.pet_list;
		auto known = std::ranges::find(pets, info.key, &PetVo::key);
		if (!isShown() || known == pets.end()) return;
		// An answer that was lost may have taken it back already.
		const bool same = known->pet_typeId == info.pet_typeId && known->pet_evolve_lv == info.pet_evolve_lv;
		info = *known;
		// A preview holds only for the type and evolution level it was made for: if the level fell
		// from 2 to 1, it is dropped and asked for anew.
		same&& pet_review ? refresh() : ask();
	});
}

void PetBackEvolveView::setInfo(const PetVo& pet) {
	info = pet;
	find<CheckBox>("whole")->setChecked(false);
}

void PetBackEvolveView::onEnter() {
	ScreenView::onEnter();
	ask();
}

// Clears the preview before asking, so refresh hides the old returns and price while the answer is
// on its way. A pet that can't go back sends no question.
void PetBackEvolveView::ask() {
	pet_review.reset();
	refresh();
	if (canGoBack()) PetController::getInstance().request50050(info);
}

bool PetBackEvolveView::paid() const { return find<CheckBox>("whole")->checked(); }

void PetBackEvolveView::refresh() {
	forms->setPetInfo(info);
	showWorth(*root, info, pet_review ? &pet_review->info : nullptr);
	for (const char* part : {"returns", "price"}) find(part)->setVisible(pet_review.has_value());
	setText("hint", canGoBack() ? "" : "已经是最初的样子了");
	if (!pet_review) return;

	// The forms are compared only when items come back or the shape changes.
	if (!pet_review->goods_arr.empty() || pet_review->info.pet_shape != info.pet_shape)
		forms->compare(pet_review->info);
	auto returned = find<PetItem>("returned");
	returned->setPet(pet_review->pet_type_id);
	returned->setSkillColor(pet_review->star);
	returned->setPetStar(pet_review->star);
	returned->setPetName(Config::Goods[pet_review->pet_type_id].goods_name, PetUtils::starColor(pet_review->star));

	std::vector<bag::BaseGoods> goods;
	constexpr int coinItem = 1000;
	// Coins lead the row as item 1000, and are left out at zero.
	if (pet_review->coins > 0) goods.emplace_back(coinItem, pet_review->coins);
	for (auto [type, num] : pet_review->goods_arr)
		if (type > 0) goods.emplace_back(type, num);
	find<bag::GoodsRow>("goods")->show(goods);
	find<Money>("golds")->setAmount(pet_review->golds);
	const auto* role = role::mainRole();
	// Without a role there is nothing to compare, so the price isn't marked as lacking.
	find<Money>("golds")->setLacking(role && role->golds < pet_review->golds);
}

void PetBackEvolveView::goBack() {
	constexpr int notEvolved = 23;
	if (!canGoBack()) return tell(pet_lang.result(notEvolved));
	// Nothing happens that hasn't been shown; whoever was refused is told why once more.
	if (!pet_review) return PetController::getInstance().request50050(info);
	const auto texts = pet_lang.list("content");
	const std::string question =
	    paid() ? formatText(texts[11], pet_review->golds) + std::string(texts[12]) : std::string(texts[10]);
	// The pet and the choice are copied when the question opens, so what is sent is what was
	// confirmed, even if info or the tick changes meanwhile.
	Alert::getInstance().showAlert({.content = question, .confirm = [this, pet = info, whole = paid()] {
		                                // What was shown is about this step only, however late its answer comes.
		                                if (PetController::getInstance().request50051(pet, whole)) pet_review.reset();
	                                }});
}

} // namespace mirevale::pet
