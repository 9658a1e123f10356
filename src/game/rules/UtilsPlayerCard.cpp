#include "game/rules/UtilsPlayerCard.h"

#include "game/records/DataCard.h"
#include "game/records/DataPlayer.h"
#include "game/rules/SecondsLeft.h"
#include "game/rules/UtilsCard.h"
#include "game/rules/UtilsPlayer.h"

qint64 UtilsPlayerCard::getPlayedCard(const QString& sCooldownContext, const Data_player& player,
                                      bool bConsiderCooldown)
{
    if (bConsiderCooldown && !isSlotInCooldown(sCooldownContext, player))
        return 0;
    return player.v_cards_in_cooldown[sCooldownContext][u"cardId"_s].toUInt();
}

int UtilsPlayerCard::getRemainingCooldown(const QString& sCooldownContext, const Data_player& player)
{
    const Value played = player.v_cards_in_cooldown[sCooldownContext];
    const Data_card* card = UtilsCard::getCard(played[u"cardId"_s].toUInt());
    const qint64 nPlayed = played[u"playStamp"_s].toUInt();
    return card && nPlayed != 0 ? int(std::max<qint64>(secondsLeft(nPlayed + card->cooldown), 0)) : 0;
}

bool UtilsPlayerCard::isInjuryCardPlayable(const QString& sCardName, const Data_player& player)
{
    if (sCardName == u"reduce_injury" || sCardName == u"instant_heal")
        return UtilsPlayer::isInjured(player);
    if (sCardName == u"remove_bruised")
        return UtilsPlayer::isBruised(player);
    return true;
}

bool UtilsPlayerCard::isTalentSlotCardPlayable(const Data_card& card, const Data_player& player)
{
    const int nSlots = UtilsPlayer::getNumOfEncouragedTalentSlots(player);
    // With five slots or more any level will do here: the card mask finds out whether there can be another slot at all.
    const int nLowestLevel = nSlots <= 1 ? 1 : nSlots <= 3 ? 2 : nSlots == 4 ? 3 : 0;
    return card.subcategory == u"encourage_talent" && card.level >= nLowestLevel;
}
