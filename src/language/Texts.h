/*
 * Declares one constant handle for each text table, through which the client asks for its texts. A
 * handle holds nothing but its table's name, so including this header reads no file; a table is
 * loaded when the first text is asked for. Being inline constexpr, the handles are ready before
 * any code runs and are the same objects in every source file that includes them. The header also
 * brings in formatText, which fills the placeholders of a text that a table gives.
 */
#pragma once

#include "language/TextTable.h"
#include "language/formatText.h"

/// All text tables of the game, named like their files. README.md beside this file shows how to ask them.
namespace mirevale {

// The name in quotes, not the constant's, leads to the file: "activity_lang" stands for
// language/activity_lang.json. The compiler doesn't compare the two, so constant, quoted name and
// file have to be renamed together. The handle keeps only a view of the name, which is why it's
// given a literal that lasts as long as the program.
inline constexpr TextTable activity_lang{"activity_lang"};
inline constexpr TextTable quiz_lang{"quiz_lang"};
inline constexpr TextTable arena_lang{"arena_lang"};
inline constexpr TextTable bag_lang{"bag_lang"};
inline constexpr TextTable battle_lang{"battle_lang"};
inline constexpr TextTable chat_lang{"chat_lang"};
inline constexpr TextTable campaign_lang{"campaign_lang"};
inline constexpr TextTable marriage_lang{"marriage_lang"};
inline constexpr TextTable dailyGift_lang{"dailyGift_lang"};
inline constexpr TextTable furnace_lang{"furnace_lang"};
inline constexpr TextTable fashion_lang{"fashion_lang"};
inline constexpr TextTable fight_lang{"fight_lang"};
inline constexpr TextTable figure_lang{"figure_lang"};
inline constexpr TextTable fund_lang{"fund_lang"};
inline constexpr TextTable badge_lang{"badge_lang"};
inline constexpr TextTable goodsInfo_lang{"goodsInfo_lang"};
inline constexpr TextTable goodsTips_lang{"goodsTips_lang"};
inline constexpr TextTable guardian_lang{"guardian_lang"};
inline constexpr TextTable guild_lang{"guild_lang"};
inline constexpr TextTable help_lang{"help_lang"};
inline constexpr TextTable heroReturn_lang{"heroReturn_lang"};
inline constexpr TextTable pointsContest_lang{"pointsContest_lang"};
inline constexpr TextTable login_lang{"login_lang"};
inline constexpr TextTable login_fight_lang{"login_fight_lang"};
inline constexpr TextTable loginNotice_lang{"loginNotice_lang"};
inline constexpr TextTable treasure_lang{"treasure_lang"};
inline constexpr TextTable mail_lang{"mail_lang"};
inline constexpr TextTable codex_lang{"codex_lang"};
inline constexpr TextTable other_lang{"other_lang"};
inline constexpr TextTable pet_lang{"pet_lang"};
inline constexpr TextTable rank_lang{"rank_lang"};
inline constexpr TextTable role_lang{"role_lang"};
inline constexpr TextTable rune_lang{"rune_lang"};
inline constexpr TextTable runeNew_lang{"runeNew_lang"};
inline constexpr TextTable shop_lang{"shop_lang"};
inline constexpr TextTable skill_lang{"skill_lang"};
inline constexpr TextTable stage_lang{"stage_lang"};
inline constexpr TextTable starMap_lang{"starMap_lang"};
inline constexpr TextTable talent_lang{"talent_lang"};
inline constexpr TextTable title_lang{"title_lang"};
inline constexpr TextTable troop_lang{"troop_lang"};
inline constexpr TextTable rebirth_lang{"rebirth_lang"};
inline constexpr TextTable uitools_lang{"uitools_lang"};
inline constexpr TextTable vip_lang{"vip_lang"};
inline constexpr TextTable worldBoss_lang{"worldBoss_lang"};
inline constexpr TextTable worship_lang{"worship_lang"};

} // namespace mirevale
