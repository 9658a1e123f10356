#include "elements/cardMask/GUIRegisterCardPlayer.h"

#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayerCard.h"

void GUIRegisterCardPlayer::setData(const Value& oData)
{
    GUICardMaskRegisterCard::setData(oData);
    _dataPlayer = oData.toObject<Data_player>();
}

Value GUIRegisterCardPlayer::getDataToApplyCard() const
{
    Value oPlay = GUICardMaskRegisterCard::getDataToApplyCard();
    oPlay.set(u"playerId"_s, _dataPlayer->player_id);
    return oPlay;
}

QString GUIRegisterCardPlayer::getCardCategory() const { return u"player"_s; }

bool GUIRegisterCardPlayer::showCooldown(const QString& sCooldownContext)
{
    const int nSeconds = UtilsPlayerCard::getRemainingCooldown(sCooldownContext, *_dataPlayer);
    if (nSeconds > 0)
        footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_RED, u"icons/hourglass.swf"_s, u"label_cooldown_caps"_s,
                            nSeconds);
    else
        footer()->resetStatus();
    return nSeconds > 0;
}
