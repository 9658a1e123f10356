#pragma once

#include "runtime/base/Literal.h"

// The sizes of a card's picture: 45 x 65, 84 x 121 and 232 x 332 points.
struct KQ_Enum_CardType {
    static constexpr Literal PREVIEW = u"preview";
    static constexpr Literal STANDARD = u"standard";
    static constexpr Literal DETAIL = u"detail";
};

// The rarities of cards and booster packs. The standard pack is MISC.
struct KQ_Enum_Rarity {
    static constexpr Literal MISC = u"misc";
    static constexpr Literal COMMON = u"common";
    static constexpr Literal UNCOMMON = u"uncommon";
    static constexpr Literal RARE = u"rare";
    static constexpr Literal ULTRARARE = u"ultrarare";
    static constexpr Literal SPECIAL = u"special";
    static constexpr Literal COUPON = u"coupon";

    // The rarities in the order in which the shop lists what a pack holds.
    static constexpr Literal BOOSTER_PACKS[] = {SPECIAL, ULTRARARE, RARE, UNCOMMON, COMMON};
    // The rarities whose pack looks like the standard one in another colour.
    static constexpr Literal STANDARD_BOOSTER_PACKS[] = {ULTRARARE, RARE, UNCOMMON, MISC};
};

// The tabs of the card book, in their order.
struct KQ_Enum_CardDeckContext {
    static constexpr Literal BOOSTER = u"booster";
    static constexpr Literal ACTION = u"action";
    static constexpr Literal PLAYER = u"player";
    static constexpr Literal TRAINING = u"training";
    static constexpr Literal COUPON = u"coupon";
};

// The contexts of cards that are played in a window of their own, a card mask.
struct KQ_Enum_CardMaskContext {
    static constexpr Literal TRAINING = u"training";
    static constexpr Literal PLAYER_CONDITION = u"condition";
    static constexpr Literal PLAYER_NICKNAME = u"nickname";
    static constexpr Literal PLAYER_CONTRACT = u"contract";
    static constexpr Literal PLAYER_TRAINING_FOCUS = u"training_focus";
    static constexpr Literal PLAYER_TALENT = u"talent";
    static constexpr Literal SQUAD = u"squad";
    static constexpr Literal YOUTHPLAYER_SCOUTING = u"scouting";
    static constexpr Literal HALFTIME = u"halftime";
};

// What a slot of a card mask takes: the context and the subcategory of its cards, joined by "_".
struct KQ_Enum_CardMasksPolicyKey {
    static constexpr Literal TRAINING_PLAYER = u"training_player";
    static constexpr Literal TRAINING_TACTIC = u"training_tactic";
    static constexpr Literal PLAYER_CONDITION_FORM = u"condition_form";
    static constexpr Literal PLAYER_CONDITION_STAMINA = u"condition_stamina";
    static constexpr Literal PLAYER_CONDITION_FRESHNESS = u"condition_freshness";
    static constexpr Literal PLAYER_CONDITION_INJURY = u"condition_injury";
    static constexpr Literal PLAYER_CONDITION_FOOTCHANGE = u"condition_footchange";
    static constexpr Literal PLAYER_NICKNAME = u"nickname_nickname";
    static constexpr Literal PLAYER_CONTRACT = u"contract_contract";
    static constexpr Literal PLAYER_TRAINING_FOCUS = u"training_focus_training_focus";
    static constexpr Literal PLAYER_YOUTH_SCOUT = u"scouting_youth";
    static constexpr Literal PLAYER_ENCOURAGE_TALENT = u"talent_encourage_talent";
    static constexpr Literal PLAYER_TRAIN_TALENT = u"talent_train_talent";
    static constexpr Literal SQUAD_TEAM_SPIRIT = u"squad_team_spirit";
    static constexpr Literal SQUAD_SPOT = u"squad_squad_spot";
    static constexpr Literal SQUAD_TOP_PLAYER = u"squad_top_player";
    static constexpr Literal ACTION_HALFTIME = u"halftime_halftime";
    static constexpr Literal SQUAD_LOAN_PLAYER = u"squad_loan_player";
};
