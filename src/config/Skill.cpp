#include "config/Skill.h"

#include "config/Buff.h"

#include <fmt/args.h>
#include <nlohmann/json.hpp>

namespace mirevale::Config {

namespace {

int buffOfGrade(int first, int grade) {
	for (int id = first + grade - 1; id > first; --id)
		if (const BuffRow* buff = Buff.find(id); buff && buff->type == Buff[first].type) return id;
	return first;
}

} // namespace

void SkillRow::expand(Rows<SkillRow>& rows, const nlohmann::json& rules) {
	const nlohmann::json& grades = rules.at("grades");
	const nlohmann::json& kinds = rules.at("kinds");
	for (const SkillLineRow& line : SkillLine) {
		for (int grade = 1; grade <= static_cast<int>(grades.size()); ++grade) {
			const nlohmann::json& step = grades.at(static_cast<size_t>(grade - 1));
			const nlohmann::json& kind = kinds.at(static_cast<size_t>(line.id % 100 - 1));
			SkillRow row;
			row.id = line.id + (grade - 1) * 1000;
			row.baseid = row.icon = line.id;
			row.name = line.name;
			row.lv = kind.at("lv");
			row.mp = kind.at("mp").get<int>() * step.at("mp").get<int>() / 100;
			row.consume = step.at("consume");
			row.target = line.target;
			if (!line.target_num.empty())
				row.target_num = line.target_num[std::min(static_cast<size_t>(grade), line.target_num.size()) - 1];
			row.eff_skill = line.eff_skill;
			row.power = line.power * step.at("power").get<int>() / 100;
			row.buff = buffOfGrade(line.buff, grade);
			row.chance = line.buff ? std::min(100, line.chance + step.at("chance").get<int>()) : 0;
			row.rounds = line.buff ? line.rounds : 0;
			row.desc =
			    fmt::format(fmt::runtime(line.desc), fmt::arg("power", row.power), fmt::arg("count", row.target_num),
			                fmt::arg("chance", row.chance), fmt::arg("buff", row.buff ? Buff[row.buff].value : 0),
			                fmt::arg("rounds", row.rounds));
			rows.put(std::move(row));
		}
	}
}

} // namespace mirevale::Config
