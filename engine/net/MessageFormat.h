#pragma once

#include "engine/net/Key.h"

#include <cstddef>
#include <cstdint>
#include <string>
#include <tuple>
#include <type_traits>

namespace engine {

/// What one letter of a format stands for: the type on the wire and the one that the program works with.
template <char Letter>
struct MessageField;

template <class WireType, class ValueType = int>
struct NumberField {
	using Wire = WireType;
	using Value = ValueType;
	static constexpr size_t leastBytes = sizeof(Wire);
};

template <>
struct MessageField<'c'> : NumberField<int8_t> {};
template <>
struct MessageField<'C'> : NumberField<uint8_t> {};
template <>
struct MessageField<'h'> : NumberField<int16_t> {};
template <>
struct MessageField<'H'> : NumberField<uint16_t> {};
template <>
struct MessageField<'i'> : NumberField<int32_t, int32_t> {};
template <>
struct MessageField<'I'> : NumberField<uint32_t, uint32_t> {};
template <>
struct MessageField<'s'> {
	using Value = std::string;
	static constexpr size_t leastBytes = 2;
};

template <>
struct MessageField<'k'> {
	using Value = Key;
	static constexpr size_t leastBytes = 8;
};

/// The fields of a message or of one entry, a letter each: c, h and i are whole numbers of 8, 16 and 32 bits, C, H and
/// I those without a sign, s is a text, k a key, which travels as "ihh". The compiler refuses any other letter.
template <size_t Length>
struct MessageFormat {
	char letters[Length]{};
	static constexpr size_t count = Length - 1;

	consteval MessageFormat(const char (&text)[Length]) {
		for (size_t i = 0; i < count; ++i) {
			letters[i] = text[i];
			if (std::string_view("chiCHIsk").find(text[i]) == std::string_view::npos)
				throw "A format has the letters c, h, i, C, H, I, s and k.";
		}
	}
};

/// What the fields of a format are in the program: the value itself for a single letter, else a tuple.
template <MessageFormat Format, size_t... Index>
constexpr auto fieldsOf(std::index_sequence<Index...>) {
	if constexpr (sizeof...(Index) == 1)
		return std::type_identity<typename MessageField<Format.letters[0]>::Value>();
	else
		return std::type_identity<std::tuple<typename MessageField<Format.letters[Index]>::Value...>>();
}
template <MessageFormat Format>
using MessageFields = typename decltype(fieldsOf<Format>(std::make_index_sequence<Format.count>()))::type;

} // namespace engine
