/*
 * Checks which bytes MessageWriter makes from format letters, that MessageReader gets the same
 * values back, and that both refuse what doesn't fit. A writer turns bad, which good() tells,
 * while a reader throws MessageError. Reads must follow the order of the writes, since the bytes
 * carry no types. The last test compares two digests with known results.
 */
#include "engine/base/Log.h"
#include "engine/net/Digest.h"
#include "engine/net/MessageReader.h"
#include "engine/net/MessageWriter.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {
struct Pet {
	int level = 0;
	std::string name;

	// The letters must match what writePet writes: a byte for the level, then the text.
	// read<Pet>() and list<Pet>() depend on this.
	void read(MessageReader& reader) { std::tie(level, name) = reader.read<"cs">(); }
	bool operator==(const Pet&) const = default;
};
} // namespace

TEST(Message, FieldsKeepTheirValuesAndTheirPlaces) {
	MessageWriter writer(15001);
	writer.write<"cChH">(-1, 255, -2, 65535).write<"iIs">(-3, 4'000'000'000u, "宠");
	// Numbers have their lowest byte first: 4000000000 is ee6b2800 and stands as 00286bee. A text
	// follows its length in bytes, 3 for this one letter. The number 15001 isn't part of the body.
	EXPECT_EQ(toHex(writer.body()), "ff"
	                                "ff"
	                                "feff"
	                                "ffff"
	                                "fdffffff"
	                                "00286bee"
	                                "0300e5aea0");
	MessageReader reader(writer.body());
	EXPECT_EQ(reader.read<"cChH">(), std::tuple(-1, 255, -2, 65535));
	EXPECT_EQ(reader.read<"i">(), -3);
	auto [seconds, name] = reader.read<"Is">();
	EXPECT_EQ(seconds, 4'000'000'000u);
	EXPECT_EQ(name, "宠");
	EXPECT_TRUE(reader.atEnd());
}

TEST(Message, ListsAndRecordsAreReadInTheMiddle) {
	std::vector<Pet> pets{{3, "阿灰"}, {60, ""}};
	std::vector<std::tuple<int, int>> rewards{{101, 5}, {102, 1}};
	MessageWriter writer(50000);
	auto writePet = [&](const Pet& pet) { writer.write<"cs">(pet.level, pet.name); };
	writer.list(pets, writePet).list<"ih">(rewards).list<"c">(std::vector{1, 2}).list(pets, writePet);
	// A record and a number behind four lists: they come out right only if each list was read
	// exactly to its end.
	writePet(pets[0]);
	writer.write<"c">(7);

	MessageReader reader(writer.body());
	EXPECT_EQ(reader.list<Pet>(), pets);
	EXPECT_EQ(reader.list<"ih">(), rewards);
	EXPECT_EQ(reader.list<"c">(), (std::vector{1, 2}));
	EXPECT_EQ(reader.list([&] { return reader.read<"cs">(); }).size(), 2u);
	EXPECT_EQ(reader.read<Pet>(), pets[0]);
	EXPECT_EQ(reader.read<"c">(), 7);
}

TEST(Message, ValuesOutsideTheirRangeMakeItBad) {
	setLogSink([](std::string_view) {});
	// Numbers miss their range by one: 127 fits c, 128 doesn't. The long message has 17 texts of
	// 65535 bytes, each of which still fits a 16-bit length, but together they make 1114095 bytes.
	std::vector<std::pair<const char*, std::function<void(MessageWriter&)>>> cases{
	    {"c above", [](auto& m) { m.template write<"c">(128); }},
	    {"c below", [](auto& m) { m.template write<"c">(-129); }},
	    {"C negative", [](auto& m) { m.template write<"C">(-1); }},
	    {"h above", [](auto& m) { m.template write<"h">(32768); }},
	    {"H above", [](auto& m) { m.template write<"H">(65536); }},
	    {"i above", [](auto& m) { m.template write<"i">(2147483648); }},
	    {"I negative", [](auto& m) { m.template write<"I">(-1); }},
	    {"long text", [](auto& m) { m.template write<"s">(std::string(65536, 'a')); }},
	    {"broken text", [](auto& m) { m.template write<"s">("\xE5\xAE"); }},
	    {"long list", [](auto& m) { m.template list<"c">(std::vector<int>(32768)); }},
	    {"long message", [](auto& m) { m.template list<"s">(std::vector<std::string>(17, std::string(65535, 'a'))); }},
	};
	for (const auto& [name, write] : cases) {
		MessageWriter writer(10000);
		write(writer);
		EXPECT_FALSE(writer.good()) << name;
	}
	EXPECT_FALSE(MessageWriter(65536).good());
	EXPECT_TRUE(MessageWriter(65103).write<"cChHiI">(-128, 255, 32767, 65535, INT32_MIN, UINT32_MAX).good());
	setLogSink(nullptr);
}

TEST(Message, HostileBodiesThrow) {
	// Counts and lengths take two bytes, lowest first. 0200 promises two records of six bytes, but
	// only six bytes follow; ff7f promises 32767 Pets of at least three bytes each, and two bytes
	// follow; ffff is -1.
	std::vector<std::tuple<const char*, std::string, std::function<void(MessageReader&)>>> cases{
	    {"empty", "", [](auto& m) { m.template read<"c">(); }},
	    {"short number", "010203", [](auto& m) { m.template read<"i">(); }},
	    {"text longer than the message", "0500616263", [](auto& m) { m.template read<"s">(); }},
	    {"cut letter", "0200e5ae", [](auto& m) { m.template read<"s">(); }},
	    {"overlong letter", "0200c0af", [](auto& m) { m.template read<"s">(); }},
	    {"half of a pair", "0300eda080", [](auto& m) { m.template read<"s">(); }},
	    {"beyond the last letter", "0400f4908080", [](auto& m) { m.template read<"s">(); }},
	    {"negative count", "ffff0000", [](auto& m) { m.template list<"c">(); }},
	    {"count above the bytes", "0200010000000100", [](auto& m) { m.template list<"ih">(); }},
	    {"count of records", "ff7f0100", [](auto& m) { m.template list<Pet>(); }},
	};
	for (const auto& [name, hex, read] : cases) {
		std::string body = fromHex(hex);
		MessageReader reader(body);
		EXPECT_THROW(read(reader), MessageError) << name;
	}
}

TEST(Message, TellsItsValuesWithoutSecrets) {
	std::string ticket = "4f1c";
	MessageWriter writer(10000);
	writer.write<"Iss">(1700000000, "小林", secret(ticket)).write<"c">(true);
	EXPECT_EQ(writer.text(), "1700000000 , 小林 , *** , 1 , ");
	// The text hides the secret, the body has it whole. It begins at byte 12: 4 for the number, 2
	// for the name's length and 6 for its two letters.
	EXPECT_EQ(MessageReader(writer.body().substr(12)).read<"s">(), ticket);
}

TEST(Digest, GivesLowerCaseHexadecimal) {
	EXPECT_EQ(md5("abc"), "900150983cd24fb0d6963f7d28e17f72");
	EXPECT_EQ(sha256("abc"), "ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad");
}
