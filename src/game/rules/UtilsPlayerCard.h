#pragma once

#include <QString>

class Data_card;
class Data_player;

// Whether a footballer can take a card now. After some cards the footballer has to rest from others of the same
// cooldown context.
class UtilsPlayerCard {
public:
    static constexpr Literal CONDITION = u"condition";
    static constexpr Literal CONTRACT = u"contract";
    static constexpr Literal TRAIN_TALENT = u"train_talent";

    // Returns the id of the last card of this context that was played on the footballer; 0 if there is none, or if the
    // footballer has rested from it, unless bConsiderCooldown is off.
    static qint64 getPlayedCard(const QString& sCooldownContext, const Data_player& player,
                                bool bConsiderCooldown = true);
    static bool isSlotInCooldown(const QString& sCooldownContext, const Data_player& player)
    {
        return getRemainingCooldown(sCooldownContext, player) > 0;
    }
    // Returns the seconds for which the footballer still rests from such cards.
    static int getRemainingCooldown(const QString& sCooldownContext, const Data_player& player);

    static bool isInjuryCardPlayable(const QString& sCardName, const Data_player& player);
    // Whether the card fits the footballer: the more talent slots he has, the higher its level must be.
    static bool isTalentSlotCardPlayable(const Data_card& card, const Data_player& player);
};
