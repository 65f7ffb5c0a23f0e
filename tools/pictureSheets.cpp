// Draws the painted pictures side by side, as a player sees them in cells: pictureSheets FOLDER
// or some of them large: pictureSheets FOLDER icon/head/pet/600001.png ...
#include "config/Elves.h"
#include "config/Goods.h"
#include "config/Guardian.h"
#include "config/Skill.h"
#include "config/Talent.h"
#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/graphics/Pictures.h"
#include "painting/PicturePainter.h"

#include <chrono>
#include <fmt/format.h>
#include <set>

using namespace engine;
using namespace mirevale;

namespace {

struct Entry {
	std::string path, name;
	/// The frame by quality, or -1 for none.
	int quality = -1;
	/// Tinted as screens show a creature that is still unknown.
	bool silhouette = false;
};

void draw(const std::vector<Entry>& entries, int columns, float cell, const std::filesystem::path& file) {
	int rows = (static_cast<int>(entries.size()) + columns - 1) / columns;
	float line = cell + 24;
	Canvas sheet({static_cast<float>(columns) * cell, static_cast<float>(rows) * line}, 1);
	std::fill_n(const_cast<Color*>(sheet.result().data()), sheet.result().width() * sheet.result().height(),
	            Color{13, 44, 68});
	TextStyle small;
	small.size = 15;
	auto& pictures = the<Pictures>();
	double time = 0;
	for (size_t i = 0; i < entries.size(); ++i) {
		const Entry& entry = entries[i];
		float x = static_cast<float>(i % static_cast<size_t>(columns)) * cell;
		float y = static_cast<float>(rows - 1 - static_cast<int>(i) / columns) * line + 24;
		Rect place{x + 4, y, cell - 8, cell - 8};
		if (entry.quality >= 0) sheet.picture("commonUI/frame/tile.svg", place);
		auto start = std::chrono::steady_clock::now();
		auto image = pictures.image(entry.path, 1);
		time += std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
		Brush brush;
		if (entry.silhouette) brush.tint = {18, 20, 35};
		if (image) sheet.image(*image, PaintBox::around({x + cell / 2, y + cell / 2 - 4}, cell - 8, *image), brush);
		if (entry.quality >= 0) sheet.picture(fmt::format("commonUI/frame/color_{}.svg", entry.quality), place);
		sheet.text(entry.name, {x + cell / 2, y - 10}, small);
	}
	sheet.result().savePng(file);
	fmt::print("{}: {} pictures, {:.2f} ms each\n", file.filename().string(), entries.size(),
	           time / static_cast<double>(std::max<size_t>(1, entries.size())));
}

} // namespace

int main(int count, char** arguments) {
	Singletons program;
	the<Files>().setSearchPaths({"src", "res"});
	PicturePainter::install();
	std::filesystem::path folder = count > 1 ? arguments[1] : ".";
	std::filesystem::create_directories(folder);

	if (count > 2) {
		std::vector<Entry> some;
		for (int i = 2; i < count; ++i) some.push_back({arguments[i], std::filesystem::path(arguments[i]).stem()});
		draw(some, 6, 200, folder / "some.png");
		return 0;
	}
	// Pictures that look the same are shown once.
	std::set<std::string> seen;
	auto isNew = [&](const std::string& path) {
		auto rule = the<Config::PictureRules>().find(path);
		return !rule ||
		       seen.insert(rule->kind + rule->sign + rule->small +
		                   (rule->tint ? fmt::format("{} {} {}", rule->tint->r, rule->tint->g, rule->tint->b) : ""))
		           .second;
	};
	std::vector<Entry> pets, portraits, silhouettes, guardians, skills, talents;
	for (const auto& pet : Config::Elves) {
		pets.push_back({fmt::format("icon/head/pet/{}.png", pet.icon), pet.name});
		portraits.push_back({fmt::format("icon/goods/pet/{}.png", pet.icon), pet.name, pet.quality + 1});
		if (pet.id % 5 == 1) silhouettes.push_back({fmt::format("icon/head/pet/{}.png", pet.icon), pet.name, 0, true});
	}
	for (const auto& guardian : Config::Guardian) {
		guardians.push_back({fmt::format("icon/head/kami/{}.png", guardian.id), guardian.name});
		guardians.push_back({fmt::format("icon/goods/pet/{}.png", guardian.id), guardian.name, guardian.quality + 1});
	}
	for (const auto& skill : Config::Skill)
		if (skill.grade() == 1)
			skills.push_back({fmt::format("icon/skill/{}.png", skill.icon), skill.name, 1 + skill.kind() % 6});
	for (const auto& talent : Config::Talent)
		if (isNew(fmt::format("icon/goods/{}.png", talent.icon)))
			talents.push_back({fmt::format("icon/goods/{}.png", talent.icon), talent.name, 3});
	std::vector<Entry> others;
	for (const std::string& path : the<Config::PictureRules>().examples()) {
		const std::string kind = the<Config::PictureRules>().find(path)->kind;
		if (kind != "items" && kind != "creatures" && kind != "skills" && kind != "talents")
			others.push_back({path, std::filesystem::path(path).stem()});
	}
	draw(others, 14, 110, folder / "others.png");
	draw(pets, 18, 100, folder / "pets.png");
	draw(portraits, 18, 80, folder / "portraits.png");
	draw(silhouettes, 10, 108, folder / "silhouettes.png");
	draw(guardians, 8, 160, folder / "guardians.png");
	draw(skills, 6, 108, folder / "skills.png");
	draw(talents, 12, 90, folder / "talents.png");

	std::map<int, std::vector<Entry>> items;
	for (const auto& item : Config::Goods) {
		bool isOther =
		    item.type == 10 || (item.type == 2 && item.subtype == 7) || (item.type == 6 && item.subtype == 43);
		if (!isOther && isNew(fmt::format("icon/goods/{}.png", item.icon_id)))
			items[item.type].push_back(
			    {fmt::format("icon/goods/{}.png", item.icon_id), item.goods_name, item.color + 1});
	}
	for (const auto& [type, entries] : items) draw(entries, 14, 90, folder / fmt::format("items_{}.png", type));
}
