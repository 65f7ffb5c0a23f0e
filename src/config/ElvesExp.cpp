#include "config/ElvesExp.h"

#include <cmath>
#include <nlohmann/json.hpp>

namespace mirevale::Config {

namespace {

struct Point {
	double x, y, slope;
};

/// The points of the curve on logarithmic scales, where it is nearly straight, each with a slope that keeps it rising.
std::vector<Point> smoothPoints(const nlohmann::json& given) {
	std::vector<Point> points;
	for (const auto& point : given)
		points.push_back({std::log(point.at(0).get<double>()), std::log(point.at(1).get<double>()), 0});
	auto rise = [&](size_t i) { return (points.at(i + 1).y - points[i].y) / (points[i + 1].x - points[i].x); };
	for (size_t i = 0; i < points.size(); ++i) {
		double before = rise(i == 0 ? 0 : i - 1), after = rise(i + 1 == points.size() ? i - 1 : i);
		points[i].slope = 2 * before * after / (before + after);
	}
	return points;
}

double between(const Point& a, const Point& b, double x) {
	double width = b.x - a.x, t = (x - a.x) / width, rest = 1 - t;
	return rest * rest * ((1 + 2 * t) * a.y + t * width * a.slope) +
	       t * t * ((1 + 2 * rest) * b.y - rest * width * b.slope);
}

} // namespace

void ElvesExpRow::expand(Rows<ElvesExpRow>& rows, const nlohmann::json& rules) {
	const auto& given = rules.at("points");
	std::vector<Point> points = smoothPoints(given);
	int64_t growth = rules.at("growth"), most = rules.at("most"), exp = 0;
	int levels = rules.at("levels");
	size_t next = 0;
	for (int level = 1; level <= levels; ++level) {
		if (next == points.size())
			exp = std::min(exp * growth / 1000, most);
		else if (given[next][0] == level)
			exp = given[next++][1];
		else
			exp = std::llround(std::exp(between(points.at(next - 1), points[next], std::log(level))));
		rows.put({exp});
	}
}

} // namespace mirevale::Config
