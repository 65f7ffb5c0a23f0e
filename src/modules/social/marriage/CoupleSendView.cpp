#include "modules/social/marriage/CoupleSendView.h"

#include "engine/base/Random.h"
#include "engine/ui/TextField.h"
#include "modules/social/marriage/CoupleController.h"
#include "ui/showCost.h"
#include "ui/tell.h"

namespace mirevale::marriage {

namespace {
constexpr int slots = 3;
} // namespace

CoupleSendView::CoupleSendView()
    : PopupView("marriage/coupleSendView.xml")
    , flowers(61101, marriage_lang, "results") {
	for (int slot = 1; slot <= slots; ++slot) {
		setText(fmt::format("name{}", slot), std::string(marriage_lang.list("flowerName")[slot]));
		onTap(fmt::format("flower{}", slot), [this, slot] { choose(slot); });
	}
	onTap("sendBtn", [this] { send(); });
	shows(flowers, [this](const Flowers& now) { show(now); });
}

void CoupleSendView::setInfo(const Admirer& newTarget) {
	target = newTarget;
	++note;
	setText("receiver", formatText(marriage_lang.list("message")[3], target.name));
	find<TextField>("note")->setText(std::string(marriage_lang.list("sendWords")[the<Random>().between(1, slots)]));
	choose(1);
}

void CoupleSendView::choose(int slot) {
	chosen = slot;
	for (int each = 1; each <= slots; ++each) find(fmt::format("shine{}", each))->setVisible(each == slot);
}

void CoupleSendView::show(const Flowers& now) {
	for (size_t i = 0; i < std::min<size_t>(now.all.size(), slots); ++i) {
		const auto& flower = now.all[i];
		const bool owned = flower.num > 0;
		const size_t slot = i + 1;
		find(fmt::format("diamond{}", slot))->setVisible(!owned);
		find(fmt::format("owned{}", slot))->setVisible(owned);
		showCost(*find<Label>(fmt::format("cost{}", slot)),
		         owned ? fmt::format("1/{}", flower.num) : std::to_string(flower.cost),
		         owned || Price(flower.cost).isOwned());
		setText(fmt::format("love{}", slot), fmt::format("情缘 +{}", flower.lovePoint));
	}
}

void CoupleSendView::send() {
	if (!flowers) return;
	const auto& words = find<TextField>("note")->text();
	if (words.empty()) return refuse(marriage_lang.list("message")[1]);
	flowers.order({.message = MessageWriter(61102).write<"kcs">(target.key, chosen, words),
	               .price = [type = chosen](const Flowers& now) { return Price(now.priceOf(type)); },
	               .answered =
	                   [this, sent = note](MessageReader& answer) {
		                   the<CoupleController>().couples.ask();
		                   if (const int code = answer.read<"c">(); code != success) return flowers.refuse(code);
		                   tell(marriage_lang.list("results")[success]);
		                   // The player may write to somebody else by now.
		                   if (sent == note) onExit();
	                   }});
}

} // namespace mirevale::marriage
