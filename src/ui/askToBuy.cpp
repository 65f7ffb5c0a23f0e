#include "ui/askToBuy.h"

#include "ui/Alert.h"

namespace mirevale {

void askToBuy(std::string question, std::function<void(int times)> buy) {
	the<Alert>().showAlert({.content = std::move(question),
	                        .confirm = [buy] { buy(1); },
	                        .confirmLabel = "购买一次",
	                        .more = [buy] { buy(10); },
	                        .moreLabel = "购买十次"});
}

} // namespace mirevale
