#include "elements/cardMask/GUICardMaskWindowPlayer.h"

#include "core/events/ElementEvent.h"
#include "elements/cardMask/GUIRegisterCardPlayerConditionCard.h"
#include "elements/cardMask/GUIRegisterCardPlayerContract.h"
#include "elements/cardMask/GUIRegisterCardPlayerFootchange.h"
#include "elements/cardMask/GUIRegisterCardPlayerInjuryCard.h"
#include "elements/cardMask/GUIRegisterCardPlayerNickname.h"
#include "elements/cardMask/GUIRegisterCardPlayerTalent.h"
#include "elements/cardMask/GUIRegisterCardPlayerTrainingFocus.h"
#include "elements/player/selector/GUIPlayerSelector.h"
#include "game/messages/PlayerListMessage.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsPlayerCard.h"
#include "game/stores/DataStorage.h"

void GUICardMaskWindowPlayer::buildHeader()
{
    constexpr int Top = 16;
    _playerStepper = make<GUIPlayerSelector>(getContainer());
    _playerStepper->move((_width - _playerStepper->width()) / 2, Top, Rounded);
    _playerStepper->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICardMaskWindowPlayer::onCardTargetChanged});
    _screenBus.addEventListener(PlayerListMessage::UPDATED, {this, &GUICardMaskWindowPlayer::onSquadList});
    _screenBus.addEventListener(PlayerListMessage::SELECTED, {this, &GUICardMaskWindowPlayer::onSquadSelection});
}

// Called with the footballers of the open squad list, in its order.
void GUICardMaskWindowPlayer::onSquadList(const ComponentMessageEvent& message)
{
    GUIPlayerSelector::Players players;
    for (const Value& player : message.data().values())
        players.append(player.toObject<Data_player>());
    // From now on the selector follows this list, and not the squad.
    _playerStepper->bUseServerData(false);
    _playerStepper->updatePlayerList(players);
}

void GUICardMaskWindowPlayer::onSquadSelection(const ComponentMessageEvent& message)
{
    _selectedInSquad = message.data().toObject<Data_player>();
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
    _bIsPreparing = true;
    _selectedInSquad = nullptr;
    // An open squad list answers at once: onSquadList() and onSquadSelection() are called before the next line. Without a
    // list the selector takes the footballers from the server's squad.
    _screenBus.dispatchMessage({PlayerListMessage::ORDER_WANTED});
    if (_playerStepper->vSortedPlayerData().isEmpty())
        _playerStepper->bUseServerData(true);
    if (!oTarget.isNone() && selectedPlayer()) {
        // If the wanted footballer has left the club, selectPlayer() changes nothing, and the first one is shown.
        _playerStepper->selectIndex(0);
        _playerStepper->selectPlayer(oTarget.toUInt());
    }
    _bIsPreparing = false;
    const Ref<Data_player> player = selectedPlayer();
    _nShownPlayer = player ? player->player_id : 0;
    setTarget(player);
    if (player && !bTriggeredByCard)
        selectTab(nFirstTab(*player));
    finishOpening();
}

void GUICardMaskWindowPlayer::onCardTargetChanged()
{
    if (_bIsPreparing)
        return;
    const Ref<Data_player> player = selectedPlayer();
    const bool bIsNewsOfSame = player && player->player_id == _nShownPlayer;
    if (bIsNewsOfSame)
        return updateTarget(player);
    if (player)
        _nShownPlayer = player->player_id;
    GUICardMaskWindowTargeting::onCardTargetChanged();
    setTarget(player);
}

void GUICardMaskWindowPlayer::selectObjectWithBiggestEffect(const Data_card& card)
{
    if (bCardTargetKnown())
        return;
    // The player has the page of this one open, so he means him, also while he still rests from another card.
    if (_selectedInSquad && isCardHelpful(card, *_selectedInSquad))
        return _playerStepper->selectPlayer(_selectedInSquad->player_id);
    Ref<Data_player> best;
    for (const Ref<Data_v_player_master>& listed : _playerStepper->vSortedPlayerData()) {
        const Ref<Data_player> player = as<Data_player>(listed);
        if (player && isCardHelpful(card, *player) &&
            !UtilsPlayerCard::isSlotInCooldown(sCooldownContext(card), *player) &&
            (!best || gainsMore(card, *player, *best)))
            best = player;
    }
    // If nobody can take the card, the footballer whose page is open is on view all the same: the next card goes to whoever
    // the mask shows.
    if (!best)
        best = _selectedInSquad;
    if (best)
        _playerStepper->selectPlayer(best->player_id);
}

void GUICardMaskWindowPlayerCondition::buildContent()
{
    GUICardMaskWindowPlayer::buildContent();
    setLocaTitle(u"label_cardmaskplayer1_caps"_s);
    addTab<GUIRegisterCardPlayerMentalCard>(u"icons/player_mental.swf"_s);
    addTab<GUIRegisterCardPlayerEnduranceCard>(u"icons/player_condition.swf"_s);
    addTab<GUIRegisterCardPlayerEnergyCard>(u"icons/player_energy.swf"_s);
    addTab<GUIRegisterCardPlayerInjuryCard>(u"icons/player_injury.swf"_s);
    addTab<GUIRegisterCardPlayerFootchange>(u"icons/foot_right.swf"_s);
}

int GUICardMaskWindowPlayerCondition::nFirstTab(const Data_player& player) const
{
    // See buildContent() for the order of the tabs. The first three are for the values below.
    constexpr int InjuryTab = 3;
    if (player.injury > 0)
        return InjuryTab;
    // Whole numbers, as the player reads them: of equal ones the first tab opens.
    const int values[] = {wrapInt(player.prop_form), wrapInt(player.prop_stamina), wrapInt(player.prop_freshness)};
    const int nTabOfLowest = int(std::ranges::min_element(values) - values);
    return nTabOfLowest;
}

QString GUICardMaskWindowPlayerCondition::sCooldownContext(const Data_card&) const
{
    return UtilsPlayerCard::CONDITION;
}

// Returns the footballer's value that the card raises; 100, which is full, for cards that raise none.
static double raisedValue(const Data_card& card, const Data_player& player)
{
    return card.subcategory == u"form"        ? player.prop_form
           : card.subcategory == u"stamina"   ? player.prop_stamina
           : card.subcategory == u"freshness" ? player.prop_freshness
                                              : 100;
}

bool GUICardMaskWindowPlayerCondition::isCardHelpful(const Data_card& card, const Data_player& player) const
{
    if (card.subcategory == u"injury")
        return UtilsPlayerCard::isInjuryCardPlayable(card.name, player);
    if (card.subcategory == u"footchange")
        // "b" stands for both feet. Who plays with both has nothing to learn.
        return player.foot != u"b";
    return raisedValue(card, player) < 100;
}

bool GUICardMaskWindowPlayerCondition::gainsMore(const Data_card& card, const Data_player& player,
                                                 const Data_player& than) const
{
    return card.subcategory == u"injury" ? player.injury > than.injury
                                         : raisedValue(card, player) < raisedValue(card, than);
}

void GUICardMaskWindowPlayerTalent::buildContent()
{
    GUICardMaskWindowPlayer::buildContent();
    setLocaTitle(u"label_cardmaskplayer2_caps"_s);
    addTab<GUIRegisterCardPlayerTalentSlot>(u"icons/talent_slot.swf"_s);
    addTab<GUIRegisterCardPlayerTalentTraining>(u"icons/talent.swf"_s);
}

bool GUICardMaskWindowPlayerTalent::isCardHelpful(const Data_card& card, const Data_player& player) const
{
    if (card.name == u"encourage_talent")
        return UtilsPlayerCard::isTalentSlotCardPlayable(card, player) &&
               UtilsPlayer::getNumOfEncouragedTalentSlots(player) < DataStorage::dataConfigPlayer()->max_talent_slots;
    return player.talent_activated > 0;
}

QString GUICardMaskWindowPlayerTalent::sCooldownContext(const Data_card& card) const
{
    return card.name == u"encourage_talent" ? QString() : UtilsPlayerCard::TRAIN_TALENT.text();
}

bool GUICardMaskWindowPlayerTalent::gainsMore(const Data_card& card, const Data_player& player,
                                              const Data_player& than) const
{
    // Among equal footballers the mask chooses the last one in the list, hence <= and not <.
    if (card.name == u"encourage_talent")
        return UtilsPlayer::getNumOfEncouragedTalentSlots(player) <= UtilsPlayer::getNumOfEncouragedTalentSlots(than);
    // Who is ahead in one of the two does not gain more, even if he is behind in the other. That is meant.
    return player.talent_level <= than.talent_level && player.talent_progress <= than.talent_progress;
}

void GUICardMaskWindowPlayerNickname::buildContent()
{
    GUICardMaskWindowPlayer::buildContent();
    setLocaTitle(u"label_cardmaskplayer3_caps"_s);
    addTab<GUIRegisterCardPlayerNickname>(u"icons/nickname.swf"_s);
}

void GUICardMaskWindowPlayerTrainingFocus::buildContent()
{
    GUICardMaskWindowPlayer::buildContent();
    setLocaTitle(u"label_cardmaskplayer4_caps"_s);
    addTab<GUIRegisterCardPlayerTrainingFocus>(u"icons/training_focus.swf"_s);
}

bool GUICardMaskWindowPlayerTrainingFocus::isCardHelpful(const Data_card&, const Data_player& player) const
{
    // The card ends the days in which he learns less.
    return player.v_type_changed_days > 0;
}

bool GUICardMaskWindowPlayerTrainingFocus::gainsMore(const Data_card&, const Data_player& player,
                                                     const Data_player& than) const
{
    return player.v_type_changed_days > than.v_type_changed_days;
}

void GUICardMaskWindowPlayerContract::buildContent()
{
    GUICardMaskWindowPlayer::buildContent();
    setLocaTitle(u"label_cardmaskplayer5_caps"_s);
    addTab<GUIRegisterCardPlayerContract>(u"icons/contract_special.swf"_s);
}

bool GUICardMaskWindowPlayerContract::isCardHelpful(const Data_card&, const Data_player& player) const
{
    // The contract of a footballer on loan is a matter of his own club.
    return !UtilsPlayer::isBorrowed(player);
}

QString GUICardMaskWindowPlayerContract::sCooldownContext(const Data_card&) const { return UtilsPlayerCard::CONTRACT; }
