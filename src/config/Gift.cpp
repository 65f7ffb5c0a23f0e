#include "config/Gift.h"

#include "config/Elves.h"

#include <cmath>
#include <nlohmann/json.hpp>

namespace mirevale::Config {

namespace {

std::string numbered(const nlohmann::json& text, int number) {
	return fmt::format(fmt::runtime(text.get_ref<const std::string&>()), fmt::arg("n", number));
}

/// The count on a step between two counts, growing by the same factor each time and rounded to two digits.
int countOn(int step, int steps, double first, double last) {
	double exact = steps < 2 ? first : first * std::pow(last / first, static_cast<double>(step) / (steps - 1));
	double digits = std::pow(10, std::max(0.0, std::floor(std::log10(exact)) - 1));
	return static_cast<int>(std::lround(exact / digits) * digits);
}

void addLadder(Rows<GiftRow>& rows, const nlohmann::json& ladder) {
	int steps = ladder.at(1);
	for (int step = 0; step < steps; ++step) {
		GiftRow gift;
		gift.id = ladder.at(0).get<int>() + step;
		gift.name = numbered(ladder.at(2), step + 1);
		const auto& first = ladder.at(3).at(0);
		bool falls = first.at(1) > first.at(2); // Rankings pay most on their first step.
		gift.color = 2 + 3 * (falls ? steps - 1 - step : step) / steps;
		for (const auto& thing : ladder.at(3))
			gift.goods.push_back({.type_id = thing.at(0),
			                      .num = countOn(step, steps, thing.at(1), thing.at(2)),
			                      .job = thing.size() > 3 ? thing.at(3).get<int>() : 0});
		rows.put(std::move(gift));
	}
}

/// A gift with a pet of each family, of which one is drawn.
void addEggs(Rows<GiftRow>& rows, const nlohmann::json& eggs) {
	for (int stars = 1; stars <= eggs.at("stars").get<int>(); ++stars) {
		GiftRow gift;
		gift.id = eggs.at("first").get<int>() + stars - 1;
		gift.name = numbered(eggs.at("name"), stars);
		gift.desc = numbered(eggs.at("desc"), stars);
		gift.color = std::min(stars, 5);
		gift.type = 2;
		gift.pick = 1;
		for (const ElvesRow& pet : Elves)
			if (pet.canJoin()) gift.goods.push_back({.type_id = pet.id, .level = stars});
		rows.put(std::move(gift));
	}
}

} // namespace

void GiftRow::expand(Rows<GiftRow>& rows, const nlohmann::json& rules) {
	for (const auto& ladder : rules.at("ladders")) addLadder(rows, ladder);
	addEggs(rows, rules.at("eggs"));
	GiftRow gift;
	gift.id = rules.at("petGifts").at("first");
	for (const ElvesRow& pet : Elves) {
		if (!pet.canJoin()) continue;
		gift.goods = {{.type_id = pet.id, .level = rules["petGifts"].at("stars")}};
		rows.put(gift);
		++gift.id;
	}
}

} // namespace mirevale::Config
