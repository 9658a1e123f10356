#include "elements/cardMask/GUIRegisterCardPlayerConditionCard.h"

#include "core/ui/text/MakeText.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsCard.h"
#include "game/rules/UtilsPlayerCard.h"
#include "look/controls/GUIDoubleValueBar.h"

namespace {

using Kind = GUIRegisterCardPlayerValueCard::Kind;
using Key = KQ_Enum_CardMasksPolicyKey;

constexpr Kind Mental = {.sSubcategory = u"form",
                         .sPolicyKey = Key::PLAYER_CONDITION_FORM,
                         .sInfoText = u"text_mentalcard",
                         .sLabel = u"label_mental",
                         .value = [](const Data_player& player) { return player.prop_form; },
                         .bHasTendency = true};
constexpr Kind Endurance = {.sSubcategory = u"stamina",
                            .sPolicyKey = Key::PLAYER_CONDITION_STAMINA,
                            .sInfoText = u"text_endurancecard",
                            .sLabel = u"label_endurance",
                            .value = [](const Data_player& player) { return player.prop_stamina; },
                            .bHasTendency = false};
constexpr Kind Energy = {.sSubcategory = u"freshness",
                         .sPolicyKey = Key::PLAYER_CONDITION_FRESHNESS,
                         .sInfoText = u"text_energycard",
                         .sLabel = u"label_energy",
                         .value = [](const Data_player& player) { return player.prop_freshness; },
                         .bHasTendency = false};

} // namespace

void GUIRegisterCardPlayerConditionCard::setData(const Value& oData)
{
    GUIRegisterCardPlayer::setData(oData);
    if (!dataPlayer())
        return cardSlot()->bIsLocked(true);
    // As long as the footballer can't get another card, the played one lies in its tab, and all other tabs are locked.
    const qint64 nPlayed = UtilsPlayerCard::getPlayedCard(UtilsPlayerCard::CONDITION, *dataPlayer());
    const Data_card* played = UtilsCard::getCard(nPlayed);
    const bool bBelongsHere = played && hasValidCardSlot(*played);
    cardSlot()->bIsLocked(played ? !bBelongsHere : !canHelp());
    const bool bIsChangeable = !played;
    setCardByServerData(bBelongsHere ? nPlayed : 0, bIsChangeable);
    updateCondition();
}

void GUIRegisterCardPlayerConditionCard::updateFooter() { showCooldown(UtilsPlayerCard::CONDITION); }

void GUIRegisterCardPlayerConditionCard::onCardChanged()
{
    GUIRegisterCardPlayer::onCardChanged();
    updateCondition();
}

void GUIRegisterCardPlayerValueCard::build()
{
    constexpr double LabelWidth = 120, BarWidth = 100, Gap = 8, Y = 48;
    GUIRegisterCardPlayerConditionCard::build();
    setInfoText(_kind.sInfoText);
    const auto label = makeText(dataContainer()->getContainer(), {0, Y, LabelWidth}, greyText().right(), _kind.sLabel);
    if (_kind.bHasTendency)
        _bar = make<GUIDoubleValueTendencyBar>(dataContainer()->getContainer());
    else
        _bar = make<GUIDoubleValueBarColorAdjusted>(dataContainer()->getContainer());
    _bar->setSize(BarWidth);
    _bar->move(LabelWidth + Gap, Y + (label->height() - _bar->height()) / 2);
}

void GUIRegisterCardPlayerValueCard::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(_kind.sPolicyKey));
}

// Names the cards to which the card book opens while the slot is empty.
Value GUIRegisterCardPlayerValueCard::getDefaultCardIdentifier() const
{
    return Value::record({{u"subcategory"_s, _kind.sSubcategory}});
}

void GUIRegisterCardPlayerValueCard::updateCondition()
{
    if (!dataPlayer())
        return;
    const double nValue = _kind.value(*dataPlayer());
    // What a played card has added is in the footballer's value already.
    const Ref<Data_card> card = bIsCardAppliedOnServer() ? nullptr : cardData();
    // The column trigger_threshold holds how much a card adds.
    const double nGain = card ? card->trigger_threshold : 0;
    BarValues values{.nStat = nValue, .nCurr = nValue + nGain};
    // The card also lifts the tendency by one step, to 1 at most.
    if (_kind.bHasTendency)
        values.nTendency = std::min(1, int(dataPlayer()->form_tendency) + (card ? 1 : 0));
    _bar->setValues(values);
}

bool GUIRegisterCardPlayerValueCard::canHelp() const
{
    constexpr double Full = 100;
    return _kind.value(*dataPlayer()) < Full;
}

GUIRegisterCardPlayerMentalCard::GUIRegisterCardPlayerMentalCard(KQSprite* spParent, int nIndex)
    : GUIRegisterCardPlayerValueCard(spParent, nIndex, Mental)
{}
GUIRegisterCardPlayerEnduranceCard::GUIRegisterCardPlayerEnduranceCard(KQSprite* spParent, int nIndex)
    : GUIRegisterCardPlayerValueCard(spParent, nIndex, Endurance)
{}
GUIRegisterCardPlayerEnergyCard::GUIRegisterCardPlayerEnergyCard(KQSprite* spParent, int nIndex)
    : GUIRegisterCardPlayerValueCard(spParent, nIndex, Energy)
{}
