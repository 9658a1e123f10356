#include "elements/cardMask/GUICardMaskWindowPlayer.h"

#include "core/events/ElementEvent.h"
#include "datas/DataCard.h"
#include "datas/DataPlayer.h"
#include "elements/cardMask/GUIRegisterCardPlayerConditionCard.h"
#include "elements/player/selector/GUIPlayerSelector.h"
#include "enums/CardEnums.h"
#include "utils/UtilsPlayerCard.h"

void GUICardMaskWindowPlayer::buildHeader()
{
    constexpr int Top = 16;
    _playerStepper = make<GUIPlayerSelector>(getContainer());
    _playerStepper->move((_width - _playerStepper->width()) / 2, Top, true);
    _playerStepper->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICardMaskWindowPlayer::onCardTargetChanged});
}

void GUICardMaskWindowPlayer::buildContent()
{
    constexpr int Gap = 8, Height = 351;
    const double x = _playerStepper->x();
    buildRegister(x, _playerStepper->y() + _playerStepper->height() + Gap, _width - 2 * x, Height);
}

QString GUICardMaskWindowPlayer::getDefaultCardDeckIdentifier() const { return KQ_Enum_CardDeckContext::PLAYER; }

Ref<Data_player> GUICardMaskWindowPlayer::selectedPlayer() const
{
    return as<Data_player>(_playerStepper->getSelectedPlayer());
}

void GUICardMaskWindowPlayer::prepareCardMask(const Value& oTarget, bool bTriggeredByCard)
{
    GUICardMaskWindowTargeting::prepareCardMask(oTarget, bTriggeredByCard);
    // What the selector chooses by itself is no target.
    _bIsPreparing = true;
    if (!_playerStepper->bUseServerData())
        _playerStepper->bUseServerData(true);
    if (!oTarget.isNone())
        _playerStepper->selectPlayer(oTarget.toInt());
    _bIsPreparing = false;
    const Ref<Data_player> player = selectedPlayer();
    _nShownPlayer = player ? player->player_id : 0;
    setTarget(player);
    if (player && !bTriggeredByCard)
        selectTab(nFirstTab(*player));
    ready();
}

void GUICardMaskWindowPlayer::onCardTargetChanged()
{
    if (_bIsPreparing)
        return;
    const Ref<Data_player> player = selectedPlayer();
    // The same one again is news of him.
    if (player && player->player_id == std::exchange(_nShownPlayer, player->player_id))
        return updateTarget(player);
    GUICardMaskWindowTargeting::onCardTargetChanged();
    setTarget(player);
}

void GUICardMaskWindowPlayer::selectObjectWithBiggestEffect(const Data_card& card)
{
    const Ref<Data_player> selected = selectedPlayer();
    if (bCardTargetKnown() && selected && isCardAssignable(card, *selected))
        return;
    Ref<Data_player> best;
    for (const Ref<Data_v_player_master>& listed : _playerStepper->vSortedPlayerData()) {
        const Ref<Data_player> player = as<Data_player>(listed);
        if (player && isCardAssignable(card, *player) && (!best || gainsMore(card, *player, *best)))
            best = player;
    }
    if (best)
        _playerStepper->selectPlayer(best->player_id);
}

// Condition

void GUICardMaskWindowPlayerCondition::build()
{
    GUICardMaskWindowPlayer::build();
    setLocaTitle(u"label_cardmaskplayer1_caps"_s);
}

void GUICardMaskWindowPlayerCondition::buildContent()
{
    GUICardMaskWindowPlayer::buildContent();
    addTab<GUIRegisterCardPlayerMentalCard>(u"icons/player_mental.swf"_s);
    addTab<GUIRegisterCardPlayerEnduranceCard>(u"icons/player_condition.swf"_s);
    addTab<GUIRegisterCardPlayerEnergyCard>(u"icons/player_energy.swf"_s);
}

int GUICardMaskWindowPlayerCondition::nFirstTab(const Data_player& player) const
{
    const int values[] = {int(player.prop_form), int(player.prop_stamina), int(player.prop_freshness)};
    return int(std::ranges::min_element(values) - values);
}

// Of a card that raises one of the three; 100 for others.
static double valueFor(const Data_card& card, const Data_player& player)
{
    return card.subcategory == u"form"        ? player.prop_form
           : card.subcategory == u"stamina"   ? player.prop_stamina
           : card.subcategory == u"freshness" ? player.prop_freshness
                                              : 100;
}

bool GUICardMaskWindowPlayerCondition::isCardAssignable(const Data_card& card, const Data_player& player) const
{
    if (UtilsPlayerCard::isSlotInCooldown(UtilsPlayerCard::CONDITION, player))
        return false;
    if (card.subcategory == u"injury")
        return UtilsPlayerCard::isInjuryCardPlayable(card.name, player);
    if (card.subcategory == u"footchange")
        return player.foot != u"b";
    return valueFor(card, player) < 100;
}

bool GUICardMaskWindowPlayerCondition::gainsMore(const Data_card& card, const Data_player& player,
                                                 const Data_player& than) const
{
    return card.subcategory == u"injury" ? player.injury > than.injury : valueFor(card, player) < valueFor(card, than);
}
