#pragma once

#include <QString>

class Data_card;
class Data_player;

// Whether a card can be played on a footballer now. After some cards he has to rest for a while: until then he takes no
// other card of the same cooldown context.
class UtilsPlayerCard {
public:
    // Cooldown contexts, as the gateway names them.
    static constexpr Literal CONDITION = u"condition";
    static constexpr Literal CONTRACT = u"contract";
    static constexpr Literal TRAIN_TALENT = u"train_talent";

    // Returns the id of the card of this context from which the footballer is resting; 0 if there is none. Without
    // bConsiderCooldown it is the last one played on him, also after the rest.
    static qint64 getPlayedCard(const QString& sCooldownContext, const Data_player& player,
                                bool bConsiderCooldown = true);
    static bool isSlotInCooldown(const QString& sCooldownContext, const Data_player& player)
    {
        return getRemainingCooldown(sCooldownContext, player) > 0;
    }
    // Returns for how many seconds the footballer still has to rest.
    static int getRemainingCooldown(const QString& sCooldownContext, const Data_player& player);

    // Whether the footballer has what the card heals: an injury or only a bruise. Other cards are always playable here.
    static bool isInjuryCardPlayable(const QString& sCardName, const Data_player& player);
    // Whether the card can open another talent slot: the more of them the footballer has, the higher its level must be.
    static bool isTalentSlotCardPlayable(const Data_card& card, const Data_player& player);
};
