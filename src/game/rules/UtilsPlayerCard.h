#pragma once

#include <QString>

class Data_card;
class Data_player;

// Whether a footballer can take a card now. After some cards he has to rest from others of the same cooldown context.
class UtilsPlayerCard {
public:
    static constexpr Literal CONDITION = u"condition";
    static constexpr Literal CONTRACT = u"contract";
    static constexpr Literal TRAIN_TALENT = u"train_talent";

    // Returns the card that was last played there on the footballer, while he rests from it or, if that does not
    // matter, at all; 0 for none.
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
