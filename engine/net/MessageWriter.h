#pragma once

#include "engine/net/MessageFormat.h"

#include <concepts>
#include <cstdint>
#include <limits>
#include <string_view>
#include <utility>

namespace engine {

/// A text that must not appear in the log, such as a sign, a ticket or a password.
struct Secret {
	std::string_view text;
};
inline Secret secret(std::string_view text) { return {text}; }

/// Builds one message: writer.write<"ih">(id, count). A value outside its letter's range is logged and makes the whole
/// message bad, and a bad message is never sent.
class MessageWriter {
public:
	/// The most bytes that the body of a message may have.
	static constexpr size_t maxBody = 1024 * 1024 - 2;

	explicit MessageWriter(int messageId);

	/// Adds the fields of the format, a value for each letter: whole numbers, texts and secret(text).
	template <MessageFormat Format, class... Values>
	MessageWriter& write(const Values&... values) {
		static_assert(Format.count == sizeof...(Values), "A format has one letter for each value.");
		writeFields<Format>(std::make_index_sequence<Format.count>(), values...);
		return *this;
	}

	/// Adds a counted list, a count "h" and the entries: single values for one letter, else tuples.
	template <MessageFormat Format, class Range>
	MessageWriter& list(const Range& entries) {
		return list(entries, [this](const auto& entry) {
			if constexpr (Format.count == 1)
				write<Format>(entry);
			else
				std::apply([this](const auto&... values) { write<Format>(values...); }, entry);
		});
	}
	/// Adds a counted list whose entries the function writes into this writer.
	template <class Range, class Function>
	MessageWriter& list(const Range& entries, Function&& writeEntry) {
		write<"h">(std::size(entries));
		for (const auto& entry : entries) writeEntry(entry);
		return *this;
	}

	int id() const { return messageId; }
	/// Whether all values fitted.
	bool good() const { return fits; }
	std::string_view body() const { return bytes; }
	/// Whether both say the same.
	friend bool operator==(const MessageWriter& one, const MessageWriter& other) {
		return one.messageId == other.messageId && one.bytes == other.bytes;
	}
	/// The values for the log, each followed by " , ", with secret ones as "***".
	std::string text() const;

private:
	template <MessageFormat Format, class... Values, size_t... Index>
	void writeFields(std::index_sequence<Index...>, const Values&... values) {
		(writeField<Format.letters[Index]>(values), ...);
	}
	template <char Letter, class Value>
	void writeField(const Value& value) {
		if constexpr (Letter == 's') {
			static_assert(std::same_as<Value, Secret> || std::convertible_to<Value, std::string_view>,
			              "The letter s takes a text.");
			if constexpr (std::same_as<Value, Secret>)
				writeText(value.text, true);
			else
				writeText(value, false);
		} else if constexpr (Letter == 'k') {
			static_assert(std::same_as<Value, Key>, "The letter k takes a Key.");
			write<"ihh">(value.id, value.server, value.platform);
		} else {
			static_assert(std::integral<Value> || std::is_enum_v<Value>, "The letters c, h and i take whole numbers.");
			using Range = std::numeric_limits<typename MessageField<Letter>::Wire>;
			auto number = static_cast<int64_t>(value);
			if constexpr (std::unsigned_integral<Value>)
				if (number < 0) number = std::numeric_limits<int64_t>::max();
			writeWhole(Letter, number, Range::min(), Range::max(), sizeof(typename MessageField<Letter>::Wire));
		}
	}
	void writeWhole(char letter, int64_t value, int64_t least, int64_t most, size_t size);
	void writeNumber(char letter, uint32_t bits, size_t size);
	void writeText(std::string_view text, bool hidden);
	void refuse(char letter, std::string_view value);

	int messageId;
	bool fits = true;
	std::string bytes;
	/// The letter of every value written so far, with * for a secret text.
	std::string letters;
};

} // namespace engine
