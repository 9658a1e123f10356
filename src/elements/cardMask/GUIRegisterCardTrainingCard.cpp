/*
 * Handles cards that are laid into a place of the weekly training plan, and shows how far they
 * raise the squad's condition or a tactic. setData() takes the place from the data, puts its card
 * into the slot and calls update() of the derived tab, as does a change of the card. Both versions
 * of update() add sumOfCards() to the present value and cap the result at 100 for a bar. The place
 * also supplies what is sent along with a played card, and the day to which the footer counts
 * down.
 */
#include "elements/cardMask/GUIRegisterCardTrainingCard.h"

#include "core/types/Constants.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/cardMask/GUICardMaskCardSlot.h"
#include "elements/cardMask/GUICardMaskFooter.h"
#include "elements/cards/DragItemPolicyCard.h"
#include "game/calls/DataStorageTraining.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/UtilsCard.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUIDoubleValueBar.h"
#include "look/controls/GUIField.h"
#include "look/controls/datagrid/GUIDataGridCell_DoubleValueBar.h"

namespace {

// The session that settles the day: once it has started, a card played for today is fixed, and the
// footer stops counting down.
constexpr int FirstSession = 1;

// sName serves twice: as the name of the cards that raise the value and, after "prop_", as the key
// by which the present value is read. sLabel is the key of the text in the table.
struct Condition {
    Literal sName;
    Literal sLabel;
};
// What cards for footballers raise.
constexpr Condition Conditions[] = {
    {u"stamina", u"label_endurance"}, {u"form", u"label_mental"}, {u"freshness", u"label_energy"}};

} // namespace

bool UtilsTrainingCard::isCardChangeable(qint64 nCardId, const QString& sWeekday)
{
    // A card on any day but today can be changed, and today's card until the session starts. After
    // that, only an empty place of today still takes one.
    return nCardId == 0 || sWeekday != GUITrainingUtils::today() || !GUITrainingUtils::hasStarted(FirstSession);
}

void GUIRegisterCardTrainingCard::setData(const Value& oData)
{
    GUICardMaskRegisterCard::setData(oData);
    _trainingCardData = oData.toObject<Data_v_trainingplan_card>();
    // Data that hold no place of the plan lock the slot, and the card is then not set from them.
    cardSlot()->bIsLocked(!_trainingCardData);
    if (_trainingCardData)
        setCardByServerData(_trainingCardData->cardId,
                            UtilsTrainingCard::isCardChangeable(_trainingCardData->cardId, _trainingCardData->weekday));
    update();
}

QString GUIRegisterCardTrainingCard::getCardCategory() const { return KQ_Enum_CardDeckContext::TRAINING; }

Value GUIRegisterCardTrainingCard::getDataToApplyCard() const
{
    Value oPlay = GUICardMaskRegisterCard::getDataToApplyCard();
    // Needs a place from setData(). Its id and weekday tell the server where in the plan the card
    // goes.
    oPlay.set(u"trainingPlanCardSlotId"_s, _trainingCardData->cardSlotId);
    oPlay.set(u"weekday"_s, _trainingCardData->weekday);
    return oPlay;
}

void GUIRegisterCardTrainingCard::updateFooter()
{
    constexpr int DaysInWeek = 7;
    const QString sHourglass = u"icons/hourglass.swf"_s;
    // Gives the position of a day in Constants::DAYS. Only differences of positions are used
    // below, so it doesn't matter with which day the list starts.
    const auto dayNumber = [](const QString& sDay) {
        return int(std::ranges::find(Constants::DAYS, sDay, &Literal::text) - std::begin(Constants::DAYS));
    };
    // Adding 7 keeps the remainder from being negative. With today at position 5 and the card's
    // day at 1, (1 - 5 + 7) % 7 gives 3 days. Today itself gives 0, and a day that has just passed
    // gives 6.
    const int nDaysUntil =
        (dayNumber(_trainingCardData->weekday) - dayNumber(GUITrainingUtils::today()) + DaysInWeek) % DaysInWeek;
    // For a later day the countdown is a finished text in whole days.
    if (nDaysUntil > 0) {
        return footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, sHourglass,
                                   GLocale::getLang(u"label_redeemcountdown"_s,
                                                    Value::record({{u"counter"_s, Conversion::days(nDaysUntil)}})));
    }
    if (GUITrainingUtils::hasStarted(FirstSession))
        return footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_GREEN, u"icons/countdown_clock.swf"_s,
                                   GLocale::getLang(u"label_trainingruns"_s));
    // Reached only for today's place before the session starts. The time left is passed as a
    // number here, apart from the key of the text.
    footer()->setStatus(UtilsColor::COLOR_STATUS_BAR_BLUE, sHourglass, u"label_redeemcountdown"_s,
                        int(GUITrainingUtils::startOf(FirstSession) - GUITrainingUtils::now()));
}

void GUIRegisterCardTrainingCard::onCardChanged()
{
    GUICardMaskRegisterCard::onCardChanged();
    // The sum depends on the card in the slot, so the bars must be drawn anew.
    update();
}

// Goes through both places of each day and adds the figures of the cards that `counts` accepts.
// The card in the slot needs care: if it is played, the plan already holds it, and if not, it has
// to be put in the place of the old one.
double GUIRegisterCardTrainingCard::sumOfCards(const std::function<bool(const Data_card&)>& counts) const
{
    double nSum = 0;
    // Each kind of card keeps its figure in the column trigger_threshold. Here that is what the card adds.
    const auto add = [&](const Data_card* card) {
        // The null test passes over places for which there is no card.
        if (card && counts(*card))
            nSum += card->trigger_threshold;
    };
    // Say the plan has two matching cards of 5, one of them in this tab's place, and an unplayed
    // card of 8 lies in the slot. The sum is then 5 + 8 = 13, not 18.
    const bool bIsAnyUnplayed = nUnplayedCardId() > 0;
    for (const Ref<Data_v_training>& day : DataStorageTraining::getInstance()->days()) {
        for (const Ref<Data_v_trainingplan_card>& place : {day->cards->card1, day->cards->card2}) {
            // An unplayed card will replace the one that was played in the same place.
            if (!bIsAnyUnplayed || place->cardSlotId != _trainingCardData->cardSlotId)
                add(UtilsCard::getCard(place->cardId));
        }
    }
    // A played card must not be added here, as the loop has counted it already.
    if (bIsAnyUnplayed)
        add(cardData());
    return nSum;
}

void GUIRegisterCardTrainingCardPlayer::build()
{
    constexpr double RowHeight = 30, WidthShare = 0.8, Y = 16;
    GUIRegisterCardTrainingCard::build();
    setInfoText(u"text_trainingcardinfo"_s);
    _dgConditions = bareTable(dataContainer()->getContainer(), RowHeight);
    // Exactly high enough for one row per condition, here 3 * 30 = 90.
    _dgConditions->setSize(WidthShare * dataContainer()->width(), double(std::size(Conditions)) * RowHeight);
    // A width share of 0.8 leaves a tenth of the container free on either side.
    _dgConditions->move((1 - WidthShare) / 2 * dataContainer()->width(), Y);
    _dgConditions->addColumn(u"key"_s, 0.5, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));
    _dgConditions->addColumn(u"value"_s, 0.5, classOf<GUIDataGridCell_DoubleValueBarColorAdjusted>());
    // Rows are filled with labels only. update() writes the values by row number, so it has to go
    // through Conditions in the same order.
    for (const Condition& condition : Conditions)
        _dgConditions->addRow(Value::record({{u"key"_s, CellText{.sLocaId = condition.sLabel}}}));
}

void GUIRegisterCardTrainingCardPlayer::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::TRAINING_PLAYER));
}

Value GUIRegisterCardTrainingCardPlayer::getDefaultCardIdentifier() const
{
    return Value::record({{u"context"_s, u"training"}, {u"subcategory"_s, u"player"}});
}

void GUIRegisterCardTrainingCardPlayer::update()
{
    int nRow = 0;
    for (const auto& [sName, sLabel] : Conditions) {
        const double nNow = UtilsSquad::getConditionValue(u"prop_"_s + sName);
        const auto raises = [&condition = sName](const Data_card& card) {
            // A combo card raises all three values.
            return card.name == condition || card.name == u"combo";
        };
        const double nCards = sumOfCards(raises);
        // nStat is the value as it is now, nCurr the one with the cards. A value of 90 with cards
        // of 15 ends at 100.
        _dgConditions->setValue(u"value"_s, nRow++, BarValues{.nStat = nNow, .nCurr = std::min(nNow + nCards, 100.)});
    }
}

void GUIRegisterCardTrainingCardTactic::build()
{
    constexpr double FieldHeight = 75, X = 24, Y = 16, Gap = 12, BarHeight = 14, LabelWidth = 40, Corner = 4;
    GUIRegisterCardTrainingCard::build();
    setInfoText(u"label_tacticcardinfo"_s);
    KQSprite* const parent = dataContainer()->getContainer();
    _field = make<GUIField>(parent);
    _field->setSize(GUIField::getWidthByHeight(FieldHeight), FieldHeight);
    _field->move(X, Y);
    // The panel takes what is left beside the field, with the margin X on the right as well. In a
    // container of 400 with a field 100 wide, it starts at 136, is 240 wide and ends at 376.
    const double xPanel = X + _field->width() + Gap, nPanel = dataContainer()->width() - xPanel - X;
    const auto panel = make<GUI_KQ_Content>(parent);
    panel->styleGUIContent()->rounding.setAll(Corner);
    panel->setSize(nPanel, FieldHeight);
    panel->move(xPanel, Y);
    _txtTactic = makeText(panel->getContainer(), {Gap, Gap, nPanel - 2 * Gap}, greyBoldText().large());
    const auto bar = make<GUIDoubleValueBarColorAdjusted>(panel->getContainer());
    StyleGUIValueBar& style = *bar->styleGUIValueBar();
    style.bShowPercentLabel = style.bShowRatioLine = true;
    // As where a tactic is chosen, there is no yellow between red and green.
    bar->styleGUI_KQ_ValueBar()->aCueValuePoints = {style.nRatioLimit, 1};
    StyleGUIDoubleValueBarColorAdjusted& colors = *bar->styleGUIDoubleValueBarColorAdjusted();
    // Only two cue points are left, so the entry at index 1 goes from both colour lists to match
    // them.
    for (auto* bands : {&colors.vectValueBarGradientColorsStat, &colors.vectValueBarGradientColorsCurr})
        bands->erase(bands->begin() + 1);
    // Keeps LabelWidth free on the right for the percent label.
    bar->setSize(nPanel - 2 * Gap - LabelWidth, BarHeight);
    // Sets the bar 75 - 14 - 12 = 49 below the panel's top, which leaves the same gap under it as
    // at the sides.
    bar->move(Gap, FieldHeight - BarHeight - Gap);
    _bar = bar;
}

void GUIRegisterCardTrainingCardTactic::addItemPolicy()
{
    cardSlot()->itemPolicy(make<DragItemPolicyCardMask>(KQ_Enum_CardMasksPolicyKey::TRAINING_TACTIC));
}

Value GUIRegisterCardTrainingCardTactic::getDefaultCardIdentifier() const
{
    return Value::record({{u"context"_s, u"training"}, {u"subcategory"_s, u"tactic"}});
}

void GUIRegisterCardTrainingCardTactic::update()
{
    // sName is compared with the card's name and is also part of the file name of the drawing on
    // the field. The member pointer picks the column of the club that holds the present value, so
    // a new tactic needs just one more row below.
    struct Tactic {
        Literal sName;
        Literal sLabel;
        qint64 Data_club::*value;
    };
    static constexpr Tactic Tactics[] = {
        {u"counterattack", u"label_counterattack", &Data_club::prop_counterattack},
        {u"defence", u"label_defence", &Data_club::prop_defence},
        {u"def_powerplay", u"label_defplay", &Data_club::prop_def_powerplay},
        {u"kicknrush", u"label_kickandrush", &Data_club::prop_kicknrush},
        {u"over_wing", u"label_overwings", &Data_club::prop_over_wing},
        {u"powerplay", u"label_powerplay", &Data_club::prop_powerplay},
        {u"pressing", u"label_pressing", &Data_club::prop_pressing},
    };
    const Ref<Data_card> card = cardData();
    const auto tactic =
        card ? std::ranges::find(Tactics, card->name, [](const Tactic& tactic) { return tactic.sName.text(); })
             : std::end(Tactics);
    // An empty slot and a card whose name isn't in the table are treated alike: a prompt to play a
    // card, no marking on the field and a bar at 0.
    const bool bIsKnown = tactic != std::end(Tactics);
    _txtTactic->setLocaText(bIsKnown ? tactic->sLabel : Literal(u"label_playcard"));
    _field->setTacticsMarking(bIsKnown ? u"field/tactics_"_s + tactic->sName + u".swf"_s : QString());
    const double nNow = bIsKnown ? double(DataStorage::dataClub().get()->*tactic->value) : 0;
    // Compares ids, not names, so only further copies of the card in the slot count. If it lies
    // unplayed here and the plan has it in two other places, its figure counts three times.
    const double nCards =
        !bIsKnown ? 0 : sumOfCards([&](const Data_card& other) { return other.card_id == card->card_id; });
    _bar->setValues(BarValues{.nStat = nNow, .nCurr = std::min(nNow + nCards, 100.)});
}
