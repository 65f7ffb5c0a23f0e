#include "modules/pets/pet/PetBackEvolveView.h"

#include "engine/ui/CheckBox.h"
#include "pieces/CustomGoodsView.h"
#include "pieces/GoodsRow.h"
#include "pieces/PetItem.h"
#include "player/PetEvents.h"
#include "player/PetUtils.h"
#include "player/pet_lang.h"
#include "ui/Alert.h"
#include "ui/Money.h"
#include "ui/tell.h"

namespace mirevale::pet {

PetBackEvolveView::PetBackEvolveView()
    : ScreenView("pet/petBackEvolve.xml", {.tab = 3})
    , pet_review(
          50050, [this](MessageWriter& message) { message.write<"k">(info.key); }, pet_lang)
    , forms(find<PetForms>("forms")) {
	onTap("Button_2", [this] { goBack(); });
	find<CheckBox>("whole")->onChange([this](bool) { pet_review ? refresh() : ask(); });
	keep(pet_review.watch([this] { return isShown(); }, [this](const auto&) { refresh(); }));
	listen(GlobalEventType::PET_LIST_NEW, [this] {
		const auto& pets = the<PetController>().model.pet_list;
		auto known = std::ranges::find(pets, info.key, &PetVo::key);
		if (!isShown() || known == pets.end()) return;
		// An answer that was lost may have taken it back already.
		const bool same = known->pet_typeId == info.pet_typeId && known->pet_evolve_lv == info.pet_evolve_lv;
		info = *known;
		if (same && pet_review)
			refresh();
		else
			ask();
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

void PetBackEvolveView::ask() {
	pet_review.forget();
	refresh();
	if (canGoBack()) pet_review.ask();
}

bool PetBackEvolveView::paid() const { return find<CheckBox>("whole")->checked(); }

void PetBackEvolveView::refresh() {
	const auto* review = pet_review ? &*pet_review : nullptr;
	forms->setPetInfo(info);
	showWorth(*root, info, review ? &review->info : nullptr);
	for (const char* part : {"returns", "price"}) find(part)->setVisible(review);
	setText("hint", canGoBack() ? "" : "已经是最初的样子了");
	if (!review) return;

	if (!review->goods_arr.empty() || review->info.pet_shape != info.pet_shape) forms->compare(review->info);
	auto returned = find<PetItem>("returned");
	returned->setPet(review->pet_type_id);
	returned->setSkillColor(review->star);
	returned->setPetStar(review->star);
	returned->setPetName(Config::Goods[review->pet_type_id].goods_name, PetUtils::starColor(review->star));

	// Without diamonds a part of it comes back. Whatever the server reckons, nobody gets less than is shown.
	constexpr int all = 100, free = 80;
	auto returnedOf = [this](int64_t num) { return static_cast<int>(paid() ? num : num * free / all); };
	std::vector<BaseGoods> goods;
	constexpr int coinItem = 1000;
	if (review->coins > 0) goods.emplace_back(coinItem, returnedOf(review->coins));
	for (auto [type, num] : review->goods_arr)
		if (type > 0) goods.emplace_back(type, returnedOf(num));
	find<GoodsRow>("goods")->show(goods);
	Price(review->golds).show(*find<Money>("golds"));
}

void PetBackEvolveView::goBack() {
	constexpr int notEvolved = 23;
	if (!canGoBack()) return pet_review.refuse(notEvolved);
	// Nothing happens that hasn't been shown; whoever was refused is told why once more.
	if (!pet_review) return pet_review.ask();
	const auto texts = pet_lang.list("content");
	const std::string question =
	    paid() ? formatText(texts[11], pet_review->golds) + std::string(texts[12]) : std::string(texts[10]);
	constexpr int part = 1, all = 2;
	const MessageWriter message = MessageWriter(50051).write<"kc">(info.key, paid() ? all : part);
	the<Alert>().showAlert({.content = question, .confirm = [this, message] { giveOrder(message); }});
}

void PetBackEvolveView::giveOrder(const MessageWriter& message) {
	auto done = [this](MessageReader& answer, bool here) { wentBack(answer, here); };
	// What was shown is about this step only, however late its answer comes.
	if (the<PetController>().pets.order({.message = message, .done = done})) pet_review.forget();
}

void PetBackEvolveView::wentBack(MessageReader& answer, bool here) {
	constexpr int coinItem = 1000;
	const auto returned = answer.read<PetVo>(), pet = answer.read<PetVo>();
	std::vector<std::tuple<int, int>> goods{{coinItem, answer.read<"i">()}};
	for (const auto& each : answer.list<"ii">()) goods.push_back(each);

	std::vector<BaseGoods> got;
	if (Config::Goods.find(returned.pet_typeId)) got.emplace_back(returned.pet_typeId).color = returned.pet_star - 1;
	for (auto [type, num] : goods)
		if (num > 0 && Config::Goods.find(type)) got.emplace_back(type, num);
	the<PetController>().changed({returned, pet});
	if (here) return the<CustomGoodsView>().setInfo(got);
	tell(fmt::format("{}退化成功", pet.title()));
}

} // namespace mirevale::pet
