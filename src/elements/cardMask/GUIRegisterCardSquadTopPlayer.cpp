#include "elements/cardMask/GUIRegisterCardSquadTopPlayer.h"

#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"

void GUIRegisterCardSquadTopPlayer::build()
{
    GUIRegisterCardSquadPlayer::build();
    setInfoText(u"text_topplayercoupon"_s);
}

void GUIRegisterCardSquadTopPlayer::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::SQUAD_TOP_PLAYER));
}

// Names the card to which the card book opens while the slot is empty.
Value GUIRegisterCardSquadTopPlayer::getDefaultCardIdentifier() const
{
    return Value::record({{u"name"_s, u"top_player"}});
}

void GUIRegisterCardSquadTopPlayer::setData(const Value& oData)
{
    GUIRegisterCardSquadPlayer::setData(oData);
    const bool bIsHired = UtilsTopPlayer::isTopPlayerHired();
    const Data_card* coupon = UtilsTopPlayer::getTopPlayerCoupon();
    // As long as the top player is hired, the coupon lies in the slot, and no other card can take its place.
    const qint64 nPlayed = bIsHired && coupon ? coupon->card_id : 0;
    const bool bIsChangeable = !bIsHired;
    setCardByServerData(nPlayed, bIsChangeable);
    constexpr bool InHisShirt = true;
    if (const Ref<Data_v_player_base> player = oData.toObject<Data_v_player_base>())
        showPlayer(player, !InHisShirt);
}

void GUIRegisterCardSquadTopPlayer::updateFooter()
{
    const bool bIsHired = UtilsTopPlayer::isTopPlayerHired();
    if (bIsHired || !UtilsTopPlayer::hasTopPlayerCoupon())
        footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s,
                            GLocale::getLang(bIsHired ? u"text_topplayerredeemed"_s : u"text_nocoupon"_s));
    else
        footer()->resetStatus();
}

// Says already what updateFooter() will say. The news that the top player is hired come only after this answer.
void GUIRegisterCardSquadTopPlayer::onCardAppliedOnServer(const Value&)
{
    footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s,
                        GLocale::getLang(u"text_topplayerredeemed"_s));
}
