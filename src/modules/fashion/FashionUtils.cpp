/*
 * Chooses pictures and scale for a costume type. The functions here share costume(), so a type
 * without a goods row gets the job's picture and the scale 0.4 together.
 */
#include "modules/fashion/FashionUtils.h"

#include "config/Goods.h"

#include <fmt/format.h>

namespace mirevale::fashion::FashionUtils {

namespace {

/// The item of a costume; nothing for the job's own look.
const Config::GoodsRow* costume(int fashion_type) {
	constexpr int ownLook = 1, firstCostume = 30000;
	// Type 5 looks for goods row 30005; types 1 and below don't reach the table.
	return fashion_type > ownLook ? Config::Goods.find(firstCostume + fashion_type) : nullptr;
}

std::string picture(int fashion_type, int job, std::string_view jobFolder, std::string_view costumeFolder) {
	if (const auto* row = costume(fashion_type)) return fmt::format("{}{}.png", costumeFolder, row->icon_id);
	// The number becomes part of a file name, so job 0 is drawn as 1 and job 7 as 3.
	return fmt::format("{}{}.png", jobFolder, std::clamp(job, 1, 3));
}

} // namespace

std::string getIconByType(int fashion_type, int job) {
	return picture(fashion_type, job, "icon/head/role/role", "icon/goods/pet/");
}
std::string getHeadByType(int fashion_type, int job) {
	return picture(fashion_type, job, "role/role", "icon/head/pet/");
}
float getScale(int fashion_type) { return costume(fashion_type) ? 1 : 0.4f; }

} // namespace mirevale::fashion::FashionUtils
