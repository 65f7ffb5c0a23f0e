#pragma once

#include "engine/base/fields.h"
#include "engine/net/Key.h"

#include <concepts>
#include <cstdint>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <vector>

/// Records as JSON texts. A record names its fields:
///
///     struct Mail {
///         int id = 0;
///         std::vector<Gift> gifts;
///         FIELDS(id, gifts);
///     };
///
/// A field holds a number, an enum, a text, a Key, another record, a pair, or a list, a set or a map of them; the keys
/// of a map are texts, whole numbers or Keys. A record that learns its fields only at run time has writeFields and
/// readFields.
namespace engine {

/// Any value, kept as its text by a record that only passes it on.
struct JsonText {
	std::string text = "null";
};

template <class T>
concept JsonRecord = requires(T& value) {
	value.fields([](std::string_view, auto&) {});
};
template <class T>
concept JsonMap = requires {
	typename T::mapped_type;
};

/// A Key as the text "7.1.1", and back; what the text lacks is 0.
std::string keyText(const Key& key);
Key parseKey(const std::string& text);

/// Builds a text.
class JsonWriter {
public:
	/// Adds a field to the current record.
	template <class T>
	void operator()(std::string_view name, const T& value) {
		addKey(name);
		write(value);
	}

	template <class T>
	void write(const T& value) {
		if constexpr (std::is_same_v<T, JsonText>) {
			addRaw(value.text);
		} else if constexpr (std::is_same_v<T, Key>) {
			addText(keyText(value));
		} else if constexpr (std::is_enum_v<T> || std::integral<T>) {
			addNumber(static_cast<int64_t>(value));
		} else if constexpr (std::floating_point<T>) {
			addNumber(static_cast<double>(value));
		} else if constexpr (std::is_convertible_v<const T&, std::string_view>) {
			addText(value);
		} else if constexpr (requires { value.writeFields(*this); }) {
			open('{');
			value.writeFields(*this);
			close('}');
		} else if constexpr (JsonRecord<T>) {
			open('{');
			// It only names its fields, which changes nothing.
			const_cast<T&>(value).fields(*this);
			close('}');
		} else if constexpr (JsonMap<T>) {
			open('{');
			for (const auto& [key, entry] : value) {
				if constexpr (std::integral<std::decay_t<decltype(key)>>)
					(*this)(std::to_string(key), entry);
				else if constexpr (std::is_same_v<std::decay_t<decltype(key)>, Key>)
					(*this)(keyText(key), entry);
				else
					(*this)(key, entry);
			}
			close('}');
		} else if constexpr (requires { value.first, value.second; }) {
			open('[');
			write(value.first);
			write(value.second);
			close(']');
		} else {
			open('[');
			for (const auto& entry : value) write(entry);
			close(']');
		}
	}

	std::string text;

private:
	/// Adds the comma between two entries.
	void separate();
	void open(char bracket);
	void close(char bracket);
	void addKey(std::string_view name);
	void addRaw(std::string_view raw);
	void addNumber(int64_t number);
	void addNumber(double number);
	void addText(std::string_view value);
};

/// One value of a parsed text.
class JsonReader {
public:
	explicit JsonReader(const nlohmann::json& newValue)
	    : value(&newValue) {}

	/// Reads a field of this record; one that it lacks keeps its value.
	template <class T>
	void operator()(std::string_view name, T& target) {
		if (auto* found = member(name)) good = JsonReader(*found).read(target) && good;
	}

	/// False when the value has another form than the target.
	template <class T>
	bool read(T& target) {
		if constexpr (std::is_same_v<T, bool> || std::is_same_v<T, int64_t> || std::is_same_v<T, double> ||
		              std::is_same_v<T, std::string> || std::is_same_v<T, JsonText>) {
			return readPlain(target);
		} else if constexpr (std::is_same_v<T, Key>) {
			std::string text;
			bool fits = readPlain(text);
			if (fits) target = parseKey(text);
			return fits;
		} else if constexpr (std::is_enum_v<T>) {
			std::underlying_type_t<T> number{};
			bool fits = read(number);
			if (fits) target = static_cast<T>(number);
			return fits;
		} else if constexpr (std::integral<T>) {
			int64_t number = 0;
			if (!readPlain(number) || (sizeof(T) < sizeof(number) && !std::in_range<T>(number))) return false;
			target = static_cast<T>(number);
			return true;
		} else if constexpr (std::floating_point<T>) {
			double number = 0;
			bool fits = readPlain(number);
			target = static_cast<T>(number);
			return fits;
		} else if constexpr (requires { target.readFields(*this); }) {
			return target.readFields(*this);
		} else if constexpr (JsonRecord<T>) {
			good = isRecord();
			target.fields(*this);
			return good;
		} else if constexpr (JsonMap<T>) {
			target.clear();
			good = isRecord();
			for (const auto& [name, entry] : members()) {
				typename T::key_type key{};
				if constexpr (std::integral<typename T::key_type>)
					key = static_cast<typename T::key_type>(std::atoll(name.c_str()));
				else if constexpr (std::is_same_v<typename T::key_type, Key>)
					key = parseKey(name);
				else
					key = name;
				good = JsonReader(*entry).read(target[key]) && good;
			}
			return good;
		} else if constexpr (requires { target.first, target.second; }) {
			return size() == 2 && at(0).read(target.first) && at(1).read(target.second);
		} else if constexpr (requires { target.insert(target.end(), typename T::value_type()); }) {
			target.clear();
			for (int i = 0; i < size(); ++i) {
				typename T::value_type entry{};
				if (!at(i).read(entry)) return false;
				target.insert(target.end(), std::move(entry));
			}
			return size() >= 0;
		} else {
			// An array of fixed size: entries that the text lacks keep their values.
			if (size() < 0 || size() > static_cast<int>(std::size(target))) return false;
			for (int i = 0; i < size(); ++i)
				if (!at(i).read(target[static_cast<size_t>(i)])) return false;
			return true;
		}
	}

	bool isRecord() const;
	/// The fields of a record, in alphabetical order.
	std::vector<std::pair<std::string, const nlohmann::json*>> members() const;
	/// The number of entries of a list, or -1 when it isn't one.
	int size() const;
	JsonReader at(int index) const;

private:
	const nlohmann::json* member(std::string_view name) const;
	bool readPlain(bool& target) const;
	bool readPlain(int64_t& target) const;
	bool readPlain(double& target) const;
	bool readPlain(std::string& target) const;
	bool readPlain(JsonText& target) const;

	const nlohmann::json* value;
	bool good = true;
};

/// A parsed text.
class JsonDocument {
public:
	explicit JsonDocument(std::string_view text);
	~JsonDocument();
	/// Whether the text was one.
	bool good() const;
	JsonReader root() const;

private:
	std::unique_ptr<nlohmann::json> value;
};

template <class T>
std::string toJson(const T& value) {
	JsonWriter writer;
	writer.write(value);
	return std::move(writer.text);
}

/// False when the text is damaged or has another form than the target, which keeps its value then.
template <class T>
bool fromJson(std::string_view text, T& target) {
	JsonDocument document(text);
	T fresh{};
	if (!document.good() || !document.root().read(fresh)) return false;
	target = std::move(fresh);
	return true;
}

} // namespace engine
