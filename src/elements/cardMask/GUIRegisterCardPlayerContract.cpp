#include "elements/cardMask/GUIRegisterCardPlayerContract.h"

#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cardMask/GUIPlayerContract.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsPlayerCard.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIIconVS.h"

static constexpr double BoxX = 16, BoxY = 8, Gap = 8;

void GUIRegisterCardPlayerContract::build()
{
    GUIRegisterCardPlayer::build();
    setInfoText(u"text_contractcard"_s);
    _contractNormalInfo = make<GUIPlayerContract>(dataContainer()->getContainer());
    _contractNormalInfo->setSize();
    _contractNormalInfo->move(BoxX, BoxY);
    _contractLongInfo = make<GUIPlayerContract>(dataContainer()->getContainer());
    StyleGUIPlayerContract& style = *_contractLongInfo->styleGUIPlayerContract();
    style.nColorBackground = 0xC4CFAC;
    style.nColorContractImage = 0xC6A551;
    style.sContractImage = u"icons/contract_special.swf"_s;
    style.nColorContractInfo = UtilsColor::COLOR_GRAY_DARK;
    _contractLongInfo->setSize();
    _contractLongInfo->move(BoxX + GUIPlayerContract::WIDTH + Gap, BoxY);
    _vsIcon = make<GUIIconVS>(dataContainer()->getContainer());
    _vsIcon->move((dataContainer()->width() - _vsIcon->width()) / 2, BoxY + 12);
}

void GUIRegisterCardPlayerContract::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::PLAYER_CONTRACT));
}

Value GUIRegisterCardPlayerContract::getDefaultCardIdentifier() const
{
    return Value::record({{u"name"_s, u"long_contract"}});
}

void GUIRegisterCardPlayerContract::setData(const Value& oData)
{
    GUIRegisterCardPlayer::setData(oData);
    // A footballer on loan has his contract with another club.
    cardSlot()->bIsLocked(!dataPlayer() || UtilsPlayer::isBorrowed(*dataPlayer()));
    if (!dataPlayer())
        return;
    const Data_v_config_player& config = *DataStorage::dataConfigPlayer();
    const QList<Value> durations = config.contract_durations.values(), offers = dataPlayer()->v_contracts.values();
    // The offers come in the order of the durations. The last one belongs to the card.
    const auto wage = [&](qsizetype nOffer) { return qint64(offers.value(nOffer)[u"wage"_s].toUInt()); };
    if (!durations.isEmpty() && !offers.isEmpty()) {
        _contractNormalInfo->setData(durations.last().toInt(), wage(durations.size() - 1));
        _contractLongInfo->setData(int(config.long_contract_duration), wage(offers.size() - 1));
    }
    // A played card stays in the slot until the footballer can get another one.
    const qint64 nPlayedCardId = UtilsPlayerCard::getPlayedCard(UtilsPlayerCard::CONTRACT, *dataPlayer());
    const bool bIsChangeable = nPlayedCardId == 0;
    setCardByServerData(nPlayedCardId, bIsChangeable);
    _vsIcon->bIsVisible(bIsChangeable);
    if (bIsChangeable)
        showBoth(_contractNormalInfo, _contractLongInfo, BoxX + GUIPlayerContract::WIDTH + Gap);
    else
        leaveOnly(_contractNormalInfo, _contractLongInfo);
}

// Shows the wage and the rest of the present contract, or how long the footballer can't get another card.
void GUIRegisterCardPlayerContract::updateFooter()
{
    if (!dataPlayer() || showCooldown(UtilsPlayerCard::CONTRACT))
        return;
    const Value oContract = Value::record({{u"0"_s, dataPlayer()->contract_duration},
                                           {u"wage"_s, Conversion::currency(dataPlayer()->wage)},
                                           {u"1"_s, UtilsPlayer::getRemnantContractTime(*dataPlayer())}});
    footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s,
                        GLocale::getLang(u"text_contract_runtime"_s, oContract));
}
