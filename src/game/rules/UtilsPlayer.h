#pragma once

#include "runtime/base/Literal.h"

#include <QString>

class Data_card;
class Data_player;
class Data_v_club_master;
class Data_v_player_base;
class Data_v_player_master;

// A footballer's character, as his "nature" says it. "label_" and the word is its caption.
class GUI_Enum_Player {
public:
    static constexpr Literal PLAYER_NATURE_FLEXIBLE = u"flexible";
    static constexpr Literal PLAYER_NATURE_UNFLEXIBLE = u"unflexible";
    static constexpr Literal PLAYER_NATURE_STEADY = u"steady";
    static constexpr Literal PLAYER_NATURE_UNSTEADY = u"unsteady";
    static constexpr Literal PLAYER_NATURE_FAIR = u"fair";
    static constexpr Literal PLAYER_NATURE_UNFAIR = u"unfair";
    static constexpr Literal PLAYER_NATURE_CALM = u"calm";
    static constexpr Literal PLAYER_NATURE_AGGRESSIVE = u"aggressive";
    static constexpr Literal PLAYER_NATURE_POPULAR = u"popular";
    static constexpr Literal PLAYER_NATURE_HARD_WORKING = u"hard-working";
    static constexpr Literal PLAYER_NATURE_STRONG_NERVES = u"strong-nerves";
    static constexpr Literal PLAYER_NATURE_WEAK_NERVES = u"weak-nerves";
    static constexpr Literal PLAYER_NATURE_INTROVERTED = u"introverted";
    static constexpr Literal PLAYER_NATURE_LEADERSHIP = u"leadership";
    static constexpr Literal PLAYER_NATURE_SCANDALOUS = u"scandalous";
    static constexpr Literal PLAYER_NATURE_LIKED = u"liked";
    static constexpr Literal PLAYER_NATURE_SPIRITED = u"spirited";
    static constexpr Literal PLAYER_NATURE_AMBITIOUS = u"ambitious";
};

// The look of a jersey.
struct KQ_Struct_Jersey {
    quint32 color = 0;
    quint32 colorPattern = 0;
    // The addresses of the pattern and of the sponsor's logo; empty where the jersey has none.
    QString patternUrl = u""_s;
    QString sponsorUrl;
};

// Rules about one footballer.
class UtilsPlayer {
public:
    // A place on the pitch is on the left if its x is below the first border, on the right if it is above the second.
    static constexpr int LEFT_X_BORDER = 1999;
    static constexpr int RIGHT_X_BORDER = 4999;

    // Whether the footballer plays for the player's own club.
    static bool isUserOwner(const Data_v_player_base& player);
    // Whether the footballer belongs to a squad; those of the market, of licensed clubs and of the youth team do not.
    static bool isPlayerEntity(const Data_v_player_base& player);
    // Whether the footballer is on loan. So is the top footballer, though he comes from no other club.
    static bool isBorrowed(const Data_player& player);

    // The values for bShowNickname.
    static constexpr bool WithNickname = true, WithoutNickname = false;
    static QString getName(const Data_v_player_base& player, bool bShowNickname);
    static QString getBirthday(const Data_v_player_master& player, bool bShowAge);
    static QString getPosition(const Data_v_player_base& player);
    static QString getStrength(const Data_v_player_base& player);
    // Returns the strength as a number alone, for a place that says by itself what it is.
    static QString getStrengthNumber(const Data_v_player_base& player);
    static QString getFootIcon(const QString& sFoot);

    // Returns the weeks until the contract ends. A week that has begun counts as a whole one.
    static int getRemnantContractTime(const Data_player& player);
    // Returns the days until the contract ends, counted in the same way.
    static int getRemnantContractDays(const Data_player& player);
    static bool hasContractOffer(const Data_player& player);

    // Whether the player knows which talent the footballer has.
    static bool isTalentUncovered(const Data_v_player_base& player);
    // Returns how many talent slots are full or open for training.
    static int getNumOfEncouragedTalentSlots(const Data_v_player_base& player);
    // Returns how full a talent slot is, from 0 for empty to 1 for full. The extra progress adds talent points, which
    // can make it more than 1. The first slot has the number 0.
    static double getTalentSlotProgress(const Data_v_player_base& player, int nSlot, double nExtraProgress = 0);

    static bool isDoped(const Data_v_player_master& player);
    // Returns the whole days for which the footballer is still doped: 0 on the last one.
    static int getRemainingDopedTime(const Data_v_player_master& player);
    // Whether the footballer is injured and can't play. One who is only bruised can.
    static bool isInjured(const Data_v_player_master& player);
    static bool isBruised(const Data_v_player_master& player);

    // Returns the footballer's strength in a place of the line-up; 0 for nullptr. On the pitch it also depends on the
    // place's x.
    static double calcMatchStrength(const Data_player* player, const QString& sSlotType, bool bIsBench = false,
                                    int nSlotX = 0);

    static KQ_Struct_Jersey getJerseyColorByPlayer(const Data_v_player_base& player, bool bHome = true);
    static KQ_Struct_Jersey getJerseyColorByClub(const Data_v_club_master& club, bool bKeeper = false,
                                                 bool bHome = true);
};

// The top footballer whom a club can hire for a while, with a coupon.
class UtilsTopPlayer {
public:
    static Data_card* getTopPlayerCoupon();
    static bool hasTopPlayerCoupon();
    static Data_player* getHiredTopPlayer();
    static bool isTopPlayerHired() { return getHiredTopPlayer(); }
    static bool isTopPlayerAvailable();
    // Whether the top footballer is shown. One who is hired is shown as long as he stays, also without an offer.
    static bool isTopPlayerVisible();
};

// The own squad as a whole.
class UtilsSquad {
public:
    // Returns how many more footballers the club may have; 0 or less if its squad is full.
    static qint64 getNumOfFreePlaces();
    // Returns the squad's average form, freshness or stamina: "prop_form", "prop_freshness" or "prop_stamina". The
    // extra value is what all footballers together would gain, such as by a card.
    static double getConditionValue(const QString& sProperty, double nExtraValue = 0);
};
