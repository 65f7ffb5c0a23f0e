#include "ui/Marks.h"

#include "core/utils.h"
#include "engine/scene/Picture.h"
#include "engine/ui/ScrollView.h"
#include "ui/ModulesManager.h"
#include "ui/UITools.h"

namespace mirevale {

namespace {

constexpr auto markName = "new mark";

/// Whether a key is at the end of a way, or behind it.
bool isOn(std::string_view way, std::string_view key) {
	return key.starts_with(way) && (key.size() == way.size() || key[way.size()] == '.');
}

/// The shimmering mark of some ways, or of none.
class Mark : public Picture, public Listener {
public:
	Mark(std::string_view newWays, MarkLook newLook)
	    : Picture(newLook.picture)
	    , ways(Split(newWays, ","))
	    , look(std::move(newLook)) {
		setName(markName);
		setScale(look.scale);
		setAnchor(look.centred ? Vec2{0.5f, 0.5f} : Vec2{1, 1});
		auto shimmer = UITools::createAnimate("new", "new_", 1, 10, {.delay = 0.05, .forever = true, .pause = 2.5});
		shimmer->setPosition(size().width / 2, size().height / 2);
		add(shimmer);
		listen(MARK_CHANGED, [this](std::string_view key) {
			if (parent() && std::ranges::any_of(ways, [&](const auto& way) { return isOn(way, key); })) update();
		});
	}

	void update() {
		const auto& marks = the<Marks>();
		setVisible(ways.empty() || std::ranges::any_of(ways, [&](const auto& way) { return marks.lit(way); }));
		// The widget may have found its size since.
		Size widget = parent()->size();
		Vec2 corner{widget.width, widget.height};
		setPosition(look.place.value_or(look.centred ? corner * 0.5f : corner));
	}

private:
	std::vector<std::string> ways;
	MarkLook look;
};

void addMark(Node& widget, std::string_view ways, MarkLook look) {
	constexpr int above = 2;
	auto mark = make<Mark>(ways, std::move(look));
	widget.add(mark, above);
	mark->update();
}

} // namespace

void Marks::light(std::string_view key, bool lit) {
	auto found = keys.find(key);
	if ((found != keys.end()) == lit) return;
	if (lit)
		keys.emplace(key);
	else
		keys.erase(found);
	fire(MARK_CHANGED, key);
}

void Marks::putOut(std::string_view way) {
	while (lit(way)) light(std::string(*keys.lower_bound(way)), false);
}

bool Marks::lit(std::string_view way) const {
	// What is behind it stands next in the order.
	const auto found = keys.lower_bound(way);
	return found != keys.end() && isOn(way, *found);
}

void showMark(Node& widget, std::string_view ways, MarkLook look) {
	setMark(widget, false);
	if (!ways.empty()) addMark(widget, ways, std::move(look));
}

void setMark(Node& widget, bool shown, MarkLook look) {
	// Marks of what stands inside the widget are theirs.
	auto children = widget.children();
	for (const auto& child : children)
		if (child->name() == markName) child->remove();
	if (shown) addMark(widget, "", std::move(look));
}

void revealMarked(const Node& list) {
	if (the<ModulesManager>().isReturning()) return;
	const auto mark = list.search([](const Node& node) { return node.name() == markName && node.visibleOnScreen(); });
	for (const Node* row = mark.get(); row; row = row->parent())
		if (auto* view = dynamic_cast<ScrollView*>(row->parent())) return view->reveal(*row);
}

} // namespace mirevale
