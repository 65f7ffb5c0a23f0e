/*
 * Turns layout files into blueprints. For each element, resolve gathers attributes and children
 * from the element itself and from the styles or included layouts it builds on; apply then turns
 * the values into settings, and build descends into the children. Parsed files are kept, because
 * sources and styles point into their documents. A source also carries the words that braces in
 * its attributes may use. Problems are reported with path and line, and reading goes on with what
 * is left.
 */
#include "engine/ui/LayoutReader.h"

#include "engine/base/Singletons.h"
#include "engine/files/Files.h"
#include "engine/scene/Label.h"
#include "engine/scene/Stage.h"

namespace engine {

namespace {

/// Layouts and styles that build on each other deeper than this go round in a circle.
constexpr int deepest = 20;

/// Stands before values that are samples, also where a word carries them on.
constexpr char sampleMark = '\1';

/// Whether an element says that one of its attributes is a sample: sample="text".
bool isSample(const pugi::xml_node& element, std::string_view attribute) {
	// The names are separated by spaces: sample="text color" marks both. The value "true" marks
	// the whole element instead, which build looks after.
	std::string_view names = element.attribute("sample").value();
	while (!names.empty()) {
		const size_t end = std::min(names.find(' '), names.size());
		if (names.substr(0, end) == attribute) return true;
		names.remove_prefix(std::min(end + 1, names.size()));
	}
	return false;
}

void collectTexts(const Node& node, std::vector<const Label*>& texts) {
	// A hidden node hides all below it, so the whole branch is left out. Parents come before their
	// children, in the order of the list.
	if (!node.visible()) return;
	if (const auto* label = dynamic_cast<const Label*>(&node)) texts.push_back(label);
	for (const auto& child : node.children()) collectTexts(*child, texts);
}

/// Where a text stands on the screen; what is wider than it has it in the middle, as buttons do.
Rect placeOf(const Label& label) {
	const Size text = label.textSize();
	const Vec2 middle = label.toScreen({label.size().width / 2, label.size().height / 2});
	return {middle.x - text.width / 2, middle.y - text.height / 2, text.width, text.height};
}

/// Two texts of a widget of which one covers the other, as a price does the title of its button; or nothing.
std::optional<std::pair<std::string, std::string>> overlap(const Node& widget) {
	std::vector<const Label*> texts;
	collectTexts(widget, texts);
	// Compares each pair once. The shared area must be more than 2 units wide and high, so texts
	// that merely touch at their edges don't count. The later text is named first, as the one on
	// top.
	for (size_t i = 0; i < texts.size(); ++i)
		for (size_t lower = 0; lower < i; ++lower)
			if (const Rect both = placeOf(*texts[i]).common(placeOf(*texts[lower])); both.width > 2 && both.height > 2)
				return std::pair(texts[i]->text(), texts[lower]->text());
	return std::nullopt;
}

/// Attributes that the reader itself understands, by the kinds that have them; "" is every kind.
const std::map<std::string_view, std::vector<std::string_view>> ownAttributes{
    {"", {"style", "like", "repeat", "sample", "at", "size", "anchor", "z"}},
    {"Layout", {"file"}},
    {"Row", {"gap", "align"}},
    {"Column", {"gap", "align"}},
    {"Grid", {"gap", "align", "columns"}},
};

bool isOwn(const std::string& kind, std::string_view name) {
	for (std::string_view key : {std::string_view(), std::string_view(kind)}) {
		auto found = ownAttributes.find(key);
		if (found != ownAttributes.end() &&
		    std::find(found->second.begin(), found->second.end(), name) != found->second.end())
			return true;
	}
	return false;
}

bool knows(const std::string& kind, std::string_view attribute) {
	// The kind must exist, as at() throws otherwise; buildOne and readStyles check that first.
	return isOwn(kind, attribute) || layoutKinds().at(kind).attributes.contains(attribute);
}

/// Whether an element or anything in it uses a word in braces.
bool uses(const pugi::xml_node& element, const std::string& word) {
	for (const auto& attribute : element.attributes()) {
		std::string_view value = attribute.value();
		for (size_t at = 0; (at = value.find('{' + word, at)) != value.npos; ++at) {
			// The word has to end here: for "price", both "{price}" and "{price+1}" count, but
			// "{priceTag}" doesn't.
			size_t end = at + 1 + word.size();
			if (end < value.size() && !std::isalnum(static_cast<unsigned char>(value[end]))) return true;
		}
	}
	auto inside = element.children();
	return std::any_of(inside.begin(), inside.end(), [&](const auto& child) { return uses(child, word); });
}

} // namespace

LayoutReader::LayoutReader(std::function<void(std::string)> newReport, bool withSamples)
    : report(std::move(newReport))
    , samples(withSamples) {
	// Styles and colours are read right away, since each later layout may refer to them. Having no
	// such file is no error.
	if (the<Files>().exists("layout/styles.xml")) readStyles();
}

// ---- Files ----

const LayoutReader::File* LayoutReader::open(const std::string& name) {
	// Failures are kept too, as null, so a missing or broken file is reported once however often
	// it is asked for.
	if (auto found = files.find(name); found != files.end()) return found->second.get();
	auto file = std::make_unique<File>();
	auto path = the<Files>().find("layout/" + name);
	if (!path) {
		report("There is no layout \"" + name + "\".");
		return files.emplace(name, nullptr).first->second.get();
	}
	file->path = path->lexically_relative(the<Files>().root()).string();
	// The text is kept beside the document to count lines for reports. A file that can't be read
	// counts as empty, which the parser then rejects.
	file->text = Files::readFile(*path).value_or("");
	auto result = file->document.load_buffer(file->text.data(), file->text.size());
	if (!result) {
		auto end = file->text.begin() + std::min(result.offset, static_cast<std::ptrdiff_t>(file->text.size()));
		report(
		    fmt::format("{}:{}: {}", file->path, 1 + std::count(file->text.begin(), end, '\n'), result.description()));
		file = nullptr;
	}
	return files.emplace(name, std::move(file)).first->second.get();
}

void LayoutReader::readStyles() {
	const File* file = open("styles.xml");
	if (!file) return;
	// The order in the file matters for colours: each is read with the palette so far, so it can
	// refer to those above it.
	for (const auto& element : file->document.document_element().children()) {
		Source source{file, element, {}};
		// An element without a "style" is stored under the empty name and becomes the default for
		// its kind.
		std::string kind = element.name(), name = element.attribute(kind == "Color" ? "name" : "style").value();
		if (kind != "Color" && !layoutKinds().contains(kind)) {
			complain(source, "there is no element " + kind);
		} else if (kind != "Color") {
			// A later style of the same kind and name replaces the earlier one.
			styles[{kind, name}] = source;
		} else {
			try {
				palette[name] = readColor(element.attribute("value").value(), palette);
			} catch (const LayoutError& error) {
				complain(source, error.what());
			}
		}
	}
}

void LayoutReader::complain(const Source& at, std::string_view problem) {
	const std::string& text = at.file->text;
	auto end = text.begin() +
	           std::clamp<std::ptrdiff_t>(at.element.offset_debug(), 0, static_cast<std::ptrdiff_t>(text.size()));
	report(fmt::format("{}:{}: {}", at.file->path, 1 + std::count(text.begin(), end, '\n'), problem));
}

// ---- Styles, included layouts and words ----

std::string LayoutReader::fill(const Source& at, std::string_view text) {
	std::string result;
	while (!text.empty()) {
		// Without an opening brace the search for the closing one starts at the end and fails too.
		// An unclosed brace and all after it stay in the text as they are.
		size_t open = text.find('{'), close = text.find('}', std::min(open, text.size()));
		if (close == text.npos) break;
		result += text.substr(0, open);
		std::string_view inside = text.substr(open + 1, close - open - 1);
		text.remove_prefix(close + 1);

		// A sign ends the word, so the names of words can't contain +, - or *.
		size_t end = std::min(inside.find_first_of("+-*"), inside.size());
		auto word = at.words.find(inside.substr(0, end));
		if (word == at.words.end()) {
			// An unknown word is reported and leaves nothing in its place; the text around it is
			// kept.
			complain(at, fmt::format("nothing is called {{{}}} here", inside.substr(0, end)));
		} else if (end == inside.size()) {
			result += word->second;
		} else {
			try {
				double value = readNumber(word->second);
				// Calculates strictly from left to right, without multiplying first: with i = 2,
				// {i*100+20} gives 220 and {i+1*100} gives 300.
				while (end < inside.size()) {
					char sign = inside[end++];
					size_t next = std::min(inside.find_first_of("+-*", end), inside.size());
					double number = readNumber(inside.substr(end, next - end));
					value = sign == '+' ? value + number : sign == '-' ? value - number : value * number;
					end = next;
				}
				result += fmt::format("{}", value);
			} catch (const LayoutError& error) {
				complain(at, error.what());
			}
		}
	}
	return result + std::string(text);
}

std::optional<LayoutReader::Source> LayoutReader::patternOf(const Source& source, const std::string& kind) {
	// An included layout is the pattern of the element that includes it. It starts without words
	// and gets its values through the attributes that resolve passes on.
	if (source.element.name() == std::string_view("Include")) {
		const File* file = open(fill(source, source.element.attribute("file").value()));
		if (!file) {
			complain(source, "the layout to include can't be read");
			return std::nullopt;
		}
		return Source{file, file->document.document_element(), {}};
	}
	bool isStyle = source.element.parent().name() == std::string_view("Styles");
	std::string name = fill(source, source.element.attribute(isStyle ? "like" : "style").value());
	// A style without "like" ends the chain here. Looking up the empty name instead would give it
	// the default style, which might be the style itself.
	if (name.empty() && isStyle) return std::nullopt;
	auto found = styles.find({kind, name});
	if (found != styles.end()) return found->second;
	// An element without a style name quietly takes the default style if there is one; only a name
	// that was given and not found is reported.
	if (!name.empty()) complain(source, fmt::format("{} has no style \"{}\"", kind, name));
	return std::nullopt;
}

LayoutReader::Whole LayoutReader::resolve(Source source, const std::string& kind, Values given, int depth) {
	if (depth > deepest) {
		complain(source, "this builds on itself");
		return {std::move(given), {}};
	}
	// Values that are already given win over those of this element, so what stands nearer to the
	// use overrides the pattern. A button with price="5" whose style has price="0" and
	// text="{price}" shows 5. The style has to declare price itself, because its words come from
	// its own attributes.
	checkNames(source, kind);
	// Parameters come first: the other attributes may use them.
	for (bool parameters : {true, false}) {
		for (const auto& attribute : source.element.attributes()) {
			std::string name = attribute.name();
			// The first pass takes names that the kind doesn't know, which are parameters; the
			// second takes the real attributes.
			if (knows(kind, name) == parameters) continue;
			auto value = given.find(name);
			if (value == given.end()) {
				std::string text = fill(source, attribute.value());
				// The mark travels inside the text, so an attribute that uses a sample word
				// becomes a sample as well.
				if (!samples && isSample(source.element, name)) text.insert(0, 1, sampleMark);
				// The source is kept with the value so that a later complaint points to where it
				// was written, which may be in a style.
				value = given.emplace(name, Value{std::move(text), source}).first;
			}
			if (parameters) source.words[name] = value->second.text;
		}
	}
	Whole whole;
	if (auto pattern = patternOf(source, kind))
		whole = resolve(*pattern, kind, std::move(given), depth + 1);
	else
		whole.values = std::move(given);
	// Own children follow those of the pattern, and each keeps the words of the element it was
	// written in.
	for (const auto& child : source.element.children()) {
		if (child.type() == pugi::node_element)
			whole.children.push_back({source.file, child, source.words});
		else if (child.type() == pugi::node_pcdata)
			complain(source, "a text belongs into the attribute \"text\"");
	}
	return whole;
}

void LayoutReader::checkNames(const Source& source, const std::string& kind) {
	for (const auto& attribute : source.element.attributes()) {
		std::string name = attribute.name();
		// An unknown name is fine if this element or something in it uses it as a word, or if a
		// pattern further along declares it.
		if (knows(kind, name) || uses(source.element, name)) continue;
		bool declared = false;
		std::optional<Source> pattern = source;
		// The depth ends the search when styles refer to each other in a circle. A parameter
		// declared with an empty value counts, as empty() here asks whether the attribute exists.
		for (int depth = 0; !declared && depth < deepest && (pattern = patternOf(*pattern, kind)); ++depth)
			declared = !pattern->element.attribute(name.c_str()).empty();
		if (!declared) complain(source, fmt::format("{} has no attribute \"{}\"", source.element.name(), name));
	}
}

// ---- Blueprints ----

Blueprint LayoutReader::read(const std::string& name) {
	const File* file = open(name);
	Blueprint blueprint;
	if (file) {
		Source root{file, file->document.document_element(), {}};
		if (root.element.name() != std::string_view("Layout")) complain(root, "the outermost element must be a Layout");
		blueprint = buildOne(root, 0);
	} else {
		// A layout that can't be opened still gives an empty node, so the caller gets something to
		// build.
		blueprint.make = layoutKinds().at("Layout").make;
	}
	// Comes after all other settings, so the file's name replaces a "name" attribute of the
	// outermost element.
	blueprint.settings.push_back([name](Node& node) { node.setName(name); });
	return blueprint;
}

void LayoutReader::build(const Source& source, std::vector<Blueprint>& into, int depth) {
	if (!samples && source.element.attribute("sample").value() == std::string_view("true")) return;
	// Read from the element itself before styles are resolved, so a "repeat" in a style has no
	// effect here.
	pugi::xml_attribute repeat = source.element.attribute("repeat");
	if (!repeat) return into.push_back(buildOne(source, depth));
	try {
		int count = readCount(fill(source, repeat.value()), 1000);
		for (int i = 1; i <= count; ++i) {
			// Each copy has words of its own, counted from 1: with repeat="3", {i*100} gives 100,
			// 200 and 300. A repeat inside another hides the outer i.
			Source one = source;
			one.words["i"] = std::to_string(i);
			into.push_back(buildOne(one, depth));
		}
	} catch (const LayoutError& error) {
		complain(source, error.what());
	}
}

Blueprint LayoutReader::buildOne(const Source& source, int depth) {
	Blueprint blueprint;
	std::string name = source.element.name();
	if (name == "Include") name = "Layout";
	if (!layoutKinds().contains(name)) {
		complain(source, "there is no element " + name);
		// A plain node stands in for the unknown element; its attributes and children are dropped.
		blueprint.make = make<Node>;
		return blueprint;
	}
	const LayoutKind& kind = layoutKinds().at(name);
	Whole whole = resolve(source, name, {}, 0);
	blueprint.make = kind.make;
	blueprint.resize = kind.resize;
	// Defaults are set before the values are applied, so that "size", "gap", "align" or "columns"
	// can change them.
	if (name == "Layout") blueprint.size = readSize("full");
	if (name == "Row" || name == "Grid") blueprint.table = Blueprint::Table();
	if (name == "Column") blueprint.table = Blueprint::Table{1, std::nullopt, {0.5f, 0.5f}};
	// A font sets everything about the letters, which the other attributes then change; and what makes a widget a
	// button has to know how large it is.
	for (bool first : {true, false})
		for (const auto& [attribute, value] : whole.values)
			if ((attribute == "font" || attribute == "scale") == first) apply(blueprint, kind, attribute, value);
	if (kind.grows && !whole.values.contains("anchor")) {
		// A text set flush to the right edge has share 1 and gets anchor 1, so it grows to the
		// left. A direction that isn't flush gets the middle. This needs the place, so it follows
		// the values.
		Vec2 anchor{blueprint.place.first.flush ? blueprint.place.first.share : 0.5f,
		            blueprint.place.second.flush ? blueprint.place.second.share : 0.5f};
		blueprint.settings.push_back([anchor](Node& node) { node.setAnchor(anchor); });
	}

	// resolve counts from 0 again for each element, so a layout that includes itself among its
	// children isn't stopped there. This limit of 100 levels stops it.
	if (depth > deepest * 5) {
		complain(source, "this contains itself");
		return blueprint;
	}
	bool linedUp = blueprint.table || name == "ScrollList" || name == "PageView";
	for (const Source& child : whole.children) {
		if (linedUp && child.element.attribute("at")) complain(child, fmt::format("\"at\" does nothing in a {}", name));
		build(child, blueprint.children, depth + 1);
	}
	// Builds the button for real, as the places of texts are known only then. This costs time and
	// is done just when samples are shown.
	if (samples && name == "Button")
		if (const auto texts = overlap(*blueprint.build(Stage::designSize)))
			complain(source, fmt::format("\"{}\" lies on \"{}\"", texts->first, texts->second));
	return blueprint;
}

void LayoutReader::apply(Blueprint& blueprint, const LayoutKind& kind, const std::string& name, const Value& value) {
	std::string text = value.text;
	// Takes out all marks, including those that words brought into the middle of the text.
	const bool isSample = std::erase(text, sampleMark) > 0;
	auto& settings = blueprint.settings;
	try {
		// The kind's own attributes come first: "align" of a Label is found here, while that of a
		// Row goes on to the table below. Parameters and names such as "style" match no branch and
		// do nothing, as they were used earlier.
		if (auto found = kind.attributes.find(name); found != kind.attributes.end()) {
			settings.push_back(found->second(text, palette));
			if (isSample) {
				// It keeps the place that the sample has given it.
				settings.push_back([empty = found->second(name == "text" ? "" : "0", palette)](Node& node) {
					const Size place = node.size();
					empty(node);
					// Calls the base directly, since an override may do more than store the size.
					node.Node::setSize(place);
				});
			}
		} else if (name == "at") {
			blueprint.place = readPlace(text);
		} else if (name == "size") {
			blueprint.size = readSize(text);
		} else if (name == "anchor") {
			settings.push_back([anchor = readAnchor(text)](Node& node) { node.setAnchor(anchor); });
		} else if (name == "z") {
			blueprint.z = static_cast<int>(readNumber(text));
		} else if (blueprint.table && name == "gap") {
			auto numbers = readNumbers(text);
			if (numbers.empty() || numbers.size() > 2) throw LayoutError(text, "is neither one gap nor two");
			// One number serves as both front and back, so it becomes the gap in both directions.
			blueprint.table->gap = {numbers.front(), numbers.back()};
		} else if (blueprint.table && name == "align") {
			blueprint.table->align = readAnchor(text);
		} else if (blueprint.table && name == "columns") {
			blueprint.table->columns = readCount(text, 1000);
		}
	} catch (const MissingPicture& missing) {
		complain(value.from, missing.what());
		settings.push_back(missing.setting);
	} catch (const LayoutError& error) {
		// The attribute is left out and the widget is built with the others.
		complain(value.from, fmt::format("{}: {}", name, error.what()));
	}
}

} // namespace engine
