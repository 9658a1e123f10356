#include "elements/cardMask/GUIRegisterCardPlayerTalent.h"

#include "core/events/ElementEvent.h"
#include "core/loader/AssetTable.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/Places.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "elements/digitsDisplay/GUIDigit.h"
#include "elements/slotMachine/GUISlotMachine.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "game/rules/UtilsPlayerCard.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUITalentBar.h"

static constexpr int SlotGap = 10;

static const Data_v_config_player& config() { return *DataStorage::dataConfigPlayer(); }

double GUIRegisterCardPlayerTalent::getTalentBarPosX() const
{
    const int nSlots = placesFor(config().max_talent_slots);
    return (dataContainer()->width() - nSlots * TALENT_SLOT_SIZE - (nSlots - 1) * SlotGap) / 2;
}

void GUIRegisterCardPlayerTalent::buildTalentbar()
{
    constexpr double BelowBar = 10;
    _talentBar = make<GUITalentBar>(dataContainer()->getContainer());
    _talentBar->nSlotGap = SlotGap;
    _talentBar->setSize(dataContainer()->width() - 2 * getTalentBarPosX(), TALENT_SLOT_SIZE);
    _talentBar->move(getTalentBarPosX(), getTalentBarPosY());
    _txtTalent = makeText(dataContainer()->getContainer(),
                          {0, getTalentBarPosY() + TALENT_SLOT_SIZE + BelowBar, dataContainer()->width()},
                          colorText(UtilsColor::COLOR_TEXT_DARKGREY_BOLD).center());
}

void GUIRegisterCardPlayerTalent::updateTalentbar()
{
    // The first slot may be hidden: while nobody knows the talent, a reel takes its place.
    _talentBar->getSlot(0)->show();
    _talentBar->setData(dataPlayer());
    _txtTalent->setLocaText(UtilsPlayer::isTalentUncovered(*dataPlayer()) ? u"label_talent"_s + dataPlayer()->talent
                                                                          : u"label_talent_caps"_s);
}

int GUIRegisterCardPlayerTalent::getNeededTalentTrainingPoints() const
{
    if (dataPlayer()->talent_activated == 0)
        return 0;
    // talent_level counts the slots that are full, talent_activated the open ones. The first of these may have points
    // already.
    int nPoints = -int(dataPlayer()->talent_progress);
    for (int i = 0; i < placesFor(dataPlayer()->talent_activated); ++i)
        nPoints += config().talent_points_per_talent_level.values().value(dataPlayer()->talent_level + i).toInt();
    return nPoints;
}

void GUIRegisterCardPlayerTalent::showTalentStatus(const QString& sTextKey)
{
    // The "encouraged" slots are those that are full or open.
    const Value oNeeded = Value::record({{u"0"_s, getNeededTalentTrainingPoints()},
                                         {u"1"_s, UtilsPlayer::getNumOfEncouragedTalentSlots(*dataPlayer())}});
    footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, u"icons/info.swf"_s, GLocale::getLang(sTextKey, oNeeded));
}

void GUIRegisterCardPlayerTalentSlot::build()
{
    GUIRegisterCardPlayerTalent::build();
    setInfoText(u"text_talentslotcard"_s);
    buildTalentbar();
    buildReel();
}

void GUIRegisterCardPlayerTalentSlot::buildReel()
{
    constexpr int IconSize = 20;
    _digitTalents = make<GUIDigit>(dataContainer()->getContainer());
    _digitTalents->styleDigit()->sBackgroundStyle = StyleGUIDigit::GUI_DIGIT_BACKGROUND_STYLE_BARREL;
    _digitTalents->styleDigit()->rounding.setAll(0);
    _digitTalents->styleDigit()->nDigitSize = TALENT_SLOT_SIZE;
    _digitTalents->setSize(TALENT_SLOT_SIZE, TALENT_SLOT_SIZE);
    _digitTalents->move(getTalentBarPosX(), getTalentBarPosY());

    QStringList icons;
    for (const Value& sTalent : config().talents.values())
        icons.append(AssetsIcons.path(u"TALENT_"_s + sTalent.toText().toUpper()));
    const auto descriptor = make<GUISlotMachineBarrelElementDescriptor>();
    descriptor->sBarrelElementType = GUISlotMachineBarrelElementDescriptor::SLOT_MACHINE_BARREL_ELEMENT_ICON;
    descriptor->nBarrelElementSize = IconSize;
    descriptor->barrelElementIconStyle = make<StyleGUIImage>();
    descriptor->barrelElementIconStyle->bImageCentered = descriptor->barrelElementIconStyle->bImageTinted = true;
    _slotMachineTalent = make<GUISlotMachine>(dataContainer()->getContainer());
    _slotMachineTalent->barrelElementDescriptor = descriptor;
    _slotMachineTalent->setTargets({_digitTalents});
    _slotMachineTalent->setSlotElements(icons);
    _slotMachineTalent->nTargetsSize(TALENT_SLOT_SIZE);
    _slotMachineTalent->setSize(TALENT_SLOT_SIZE, TALENT_SLOT_SIZE);
    _slotMachineTalent->addEventListener(ElementEvent::COMPLETE_EVENT,
                                         {this, &GUIRegisterCardPlayerTalentSlot::onReelStopped});
    _slotMachineTalent->hide();
}

void GUIRegisterCardPlayerTalentSlot::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(
        KQ_Enum_CardMasksPolicyKey::PLAYER_ENCOURAGE_TALENT, [self = Weak(this)](const Data_card& card) {
            return self &&
                   // Without a footballer the card still opens this tab, but its slot is locked.
                   (!self->dataPlayer() || UtilsPlayerCard::isTalentSlotCardPlayable(card, *self->dataPlayer()));
        }));
}

Value GUIRegisterCardPlayerTalentSlot::getDefaultCardIdentifier() const
{
    return Value::record({{u"name"_s, u"encourage_talent"}});
}

void GUIRegisterCardPlayerTalentSlot::setData(const Value& oData)
{
    GUIRegisterCardPlayerTalent::setData(oData);
    if (!dataPlayer())
        return cardSlot()->bIsLocked(true);
    // Stops the reel at the talent that the card has revealed. onReelStopped() then shows the rest.
    if (_bIsRevealing && UtilsPlayer::isTalentUncovered(*dataPlayer())) {
        const QList<Value> talents = config().talents.values();
        const auto found = std::ranges::find(talents, dataPlayer()->talent, &Value::toText);
        constexpr int Anywhere = -1;
        return _slotMachineTalent->stop({found == talents.end() ? Anywhere : int(found - talents.begin())});
    }
    cardSlot()->bIsLocked(UtilsPlayer::getNumOfEncouragedTalentSlots(*dataPlayer()) >= config().max_talent_slots);
    makeRoomForCard();
    updateElements();
}

void GUIRegisterCardPlayerTalentSlot::leave()
{
    GUIRegisterCardPlayerTalent::leave();
    _bIsRevealing = false;
    turnReel(false);
}

void GUIRegisterCardPlayerTalentSlot::updateElements()
{
    updateTalentbar();
    const bool bIsHidden = !UtilsPlayer::isTalentUncovered(*dataPlayer());
    talentBar()->getSlot(0)->bIsVisible(!bIsHidden);
    _digitTalents->bIsVisible(bIsHidden);
    turnReel(bIsHidden && nUnplayedCardId() > 0);
    // The slots that were opened come first, so their number is the index of the next one. It is green while a card
    // that would open it waits to be played.
    const int nNext = UtilsPlayer::getNumOfEncouragedTalentSlots(*dataPlayer());
    if (!bIsHidden && nNext < config().max_talent_slots)
        talentBar()->getSlot(nNext)->setContentState(nUnplayedCardId() > 0, UtilsColor::COLOR_KQ_GREEN);
}

void GUIRegisterCardPlayerTalentSlot::turnReel(bool bTurn)
{
    _digitTalents->setLabel(bTurn ? u""_s : GLocale::getLang(u"label_questionmark"_s));
    _slotMachineTalent->bIsVisible(bTurn);
    if (std::exchange(_bIsTurning, bTurn) == bTurn)
        return;
    if (bTurn)
        _slotMachineTalent->start();
    else
        _slotMachineTalent->reset();
}

void GUIRegisterCardPlayerTalentSlot::updateFooter()
{
    if (!dataPlayer())
        return;
    showTalentStatus(!UtilsPlayer::isTalentUncovered(*dataPlayer())            ? u"text_talentunlockinfo"_s
                     : dataPlayer()->talent_level == config().max_talent_slots ? u"text_talentfullinfo"_s
                                                                               : u"text_talenttraininginfo"_s);
}

void GUIRegisterCardPlayerTalentSlot::onCardChanged()
{
    GUIRegisterCardPlayerTalent::onCardChanged();
    if (dataPlayer() && !_bIsRevealing)
        updateElements();
}

void GUIRegisterCardPlayerTalentSlot::onCardApplied()
{
    _bIsRevealing = !UtilsPlayer::isTalentUncovered(*dataPlayer());
    GUIRegisterCardPlayerTalent::onCardApplied();
}

void GUIRegisterCardPlayerTalentSlot::onApplyCardFailedOnServer(const DataVect&)
{
    _bIsRevealing = false;
    updateElements();
}

void GUIRegisterCardPlayerTalentSlot::onReelStopped()
{
    if (!std::exchange(_bIsRevealing, false))
        return;
    // Resets the reel. Otherwise it would begin the next time where it stands now, and never tell that it has stopped.
    turnReel(false);
    setData(oData());
}

void GUIRegisterCardPlayerTalentTraining::build()
{
    GUIRegisterCardPlayerTalent::build();
    setInfoText(u"text_talenttrainingcard"_s);
    buildTalentbar();
}

void GUIRegisterCardPlayerTalentTraining::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::PLAYER_TRAIN_TALENT));
}

Value GUIRegisterCardPlayerTalentTraining::getDefaultCardIdentifier() const
{
    return Value::record({{u"name"_s, u"talent"}});
}

void GUIRegisterCardPlayerTalentTraining::setData(const Value& oData)
{
    GUIRegisterCardPlayerTalent::setData(oData);
    if (!dataPlayer())
        return cardSlot()->bIsLocked(true);
    const qint64 nPlayedCardId = UtilsPlayerCard::getPlayedCard(UtilsPlayerCard::TRAIN_TALENT, *dataPlayer());
    cardSlot()->bIsLocked(nPlayedCardId == 0 && dataPlayer()->talent_activated == 0);
    const bool bIsChangeable = nPlayedCardId == 0;
    setCardByServerData(nPlayedCardId, bIsChangeable);
    updateTalentbar();
    setDeltaProgress();
}

void GUIRegisterCardPlayerTalentTraining::updateFooter()
{
    if (dataPlayer() && !showCooldown(UtilsPlayerCard::TRAIN_TALENT))
        showTalentStatus(dataPlayer()->talent_activated == 0 ? u"text_talentfullinfo"_s : u"text_talenttraininginfo"_s);
}

void GUIRegisterCardPlayerTalentTraining::onCardChanged()
{
    GUIRegisterCardPlayerTalent::onCardChanged();
    if (dataPlayer())
        setDeltaProgress();
}

// The points of the card fill one slot after the other. Only the first one can have some points already.
void GUIRegisterCardPlayerTalentTraining::setDeltaProgress()
{
    const bool bIsPreview = nUnplayedCardId() > 0;
    double nPoints = bIsPreview ? cardData()->trigger_threshold : 0;
    for (int i = 0; i < placesFor(dataPlayer()->talent_activated); ++i) {
        const int nSlot = int(dataPlayer()->talent_level) + i;
        talentBar()->getSlot(nSlot)->setProgress(UtilsPlayer::getTalentSlotProgress(*dataPlayer(), nSlot, nPoints),
                                                 bIsPreview);
        const double nNeeded = config().talent_points_per_talent_level.values().value(nSlot).toNumber();
        nPoints = std::max(0., nPoints + (i == 0 ? double(dataPlayer()->talent_progress) : 0) - nNeeded);
    }
}
