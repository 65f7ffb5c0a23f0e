#pragma once

#include "engine/net/MessageFormat.h"

#include <stdexcept>
#include <string_view>
#include <vector>

namespace engine {

/// A message that doesn't hold what its reader expects. It ends the handler; the next message is handled as usual.
class MessageError : public std::runtime_error {
public:
	using std::runtime_error::runtime_error;
};

/// Reads the fields of one message in their order: auto [result, coins] = reader.read<"cI">();
/// Whatever is missing or broken throws a MessageError, so read everything first and change things afterwards.
class MessageReader {
public:
	/// Reads the body of a message, which has to stay where it is meanwhile.
	explicit MessageReader(std::string_view newBody)
	    : rest(newBody) {}

	/// The next fields: the value itself for one letter, else a tuple.
	template <MessageFormat Format>
	MessageFields<Format> read() {
		return readFields<Format>(std::make_index_sequence<Format.count>());
	}
	/// The next fields as a record that reads itself: void read(MessageReader&).
	template <class Record>
	Record read() {
		Record record;
		record.read(*this);
		return record;
	}

	/// A counted list: a count "h" and that many entries, each with the fields of the format.
	template <MessageFormat Format>
	std::vector<MessageFields<Format>> list() {
		return entries<Format>(read<"h">());
	}
	/// A counted list of records that read themselves.
	template <class Record>
	std::vector<Record> list() {
		return entries<Record>(read<"h">());
	}
	/// A counted list whose entries the function reads from this reader; gives what the function returns, if anything.
	template <class Function>
	auto list(Function&& readEntry) {
		return entries(read<"h">(), readEntry);
	}

	/// The same without the count, for lists that are counted elsewhere in the message.
	template <MessageFormat Format>
	std::vector<MessageFields<Format>> entries(int64_t count) {
		constexpr size_t least = leastBytes<Format>(std::make_index_sequence<Format.count>());
		checkCount(count, least);
		std::vector<MessageFields<Format>> result;
		result.reserve(static_cast<size_t>(count));
		for (; count > 0; --count) result.push_back(read<Format>());
		return result;
	}
	template <class Record>
	std::vector<Record> entries(int64_t count) {
		return entries(count, [this] { return read<Record>(); });
	}
	template <class Function>
	auto entries(int64_t count, Function&& readEntry) {
		checkCount(count, 1);
		using Entry = std::invoke_result_t<Function&>;
		if constexpr (std::is_void_v<Entry>) {
			for (; count > 0; --count) readEntry();
		} else {
			std::vector<Entry> result;
			for (; count > 0; --count) result.push_back(readEntry());
			return result;
		}
	}

	bool atEnd() const { return rest.empty(); }
	/// The bytes themselves.
	std::string_view unread() const { return rest; }

private:
	template <MessageFormat Format, size_t... Index>
	MessageFields<Format> readFields(std::index_sequence<Index...>) {
		return MessageFields<Format>{readField<Format.letters[Index]>()...};
	}
	template <char Letter>
	typename MessageField<Letter>::Value readField() {
		if constexpr (Letter == 's') {
			return readText();
		} else if constexpr (Letter == 'k') {
			auto [id, server, platform] = read<"ihh">();
			return Key{id, server, platform};
		} else {
			using Wire = typename MessageField<Letter>::Wire;
			uint32_t bits = 0;
			auto bytes = take(sizeof(Wire));
			for (size_t i = 0; i < sizeof(Wire); ++i)
				bits |= static_cast<uint32_t>(static_cast<uint8_t>(bytes[i])) << (8 * i);
			return static_cast<Wire>(bits);
		}
	}
	template <MessageFormat Format, size_t... Index>
	static constexpr size_t leastBytes(std::index_sequence<Index...>) {
		return (0 + ... + MessageField<Format.letters[Index]>::leastBytes);
	}
	std::string_view take(size_t count) {
		if (count > rest.size()) tooShort(count);
		auto taken = rest.substr(0, count);
		rest.remove_prefix(count);
		return taken;
	}
	std::string readText();
	[[noreturn]] void tooShort(size_t wanted) const;
	/// Refuses a negative count and one that the bytes left can't hold.
	void checkCount(int64_t count, size_t bytesEach) const;

	std::string_view rest;
};

} // namespace engine
