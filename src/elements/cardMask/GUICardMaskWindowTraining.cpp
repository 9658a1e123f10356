#include "elements/cardMask/GUICardMaskWindowTraining.h"

#include "core/events/ElementEvent.h"
#include "core/timer/GameTimer.h"
#include "elements/cardMask/GUICardMaskRegisterCard.h"
#include "elements/cardMask/GUIRegisterCardTrainingCard.h"
#include "game/calls/DataStorageTraining.h"
#include "game/records/CardEnums.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/records/DataTraining.h"
#include "game/rules/GUITrainingUtils.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_TextStepper.h"

static constexpr double Side = 24;
// The tabs, in the order in which buildContent() adds them.
static constexpr int PlayerTab = 0, TacticTab = 1;

void GUICardMaskWindowTraining::buildHeader()
{
    constexpr double Top = 16, Height = 29;
    setLocaTitle(u"label_cardmasktraining_caps"_s);
    _dayStepper = make<GUI_KQ_TextStepper>(getContainer());
    _dayStepper->setSize(_width - 2 * Side, Height);
    _dayStepper->move(Side, Top);
    _dayStepper->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICardMaskWindowTraining::onCardTargetChanged});
}

void GUICardMaskWindowTraining::buildContent()
{
    constexpr double Gap = 14, Height = 420;
    constexpr quint32 Minute = 60'000;
    buildRegister(Side, _dayStepper->y() + _dayStepper->height() + Gap, _width - 2 * Side, Height);
    addTab<GUIRegisterCardTrainingCardPlayer>(u"icons/player_training_cards.swf"_s);
    addTab<GUIRegisterCardTrainingCardTactic>(u"icons/tactic_training_cards.swf"_s);
    auto* const week = DataStorageTraining::getInstance();
    week->addEventListener(DataStorageTraining::WEEK, {this, &GUICardMaskWindowTraining::onTrainingDataLoaded});
    week->addEventListener(DataStorageTraining::DAY, {this, &GUICardMaskWindowTraining::onTrainingDataLoaded});
    GameTimer::getInstance()->addCallback({this, &GUICardMaskWindowTraining::onMinute}, Minute);
}

// Reads the plan anew when a new day has begun.
void GUICardMaskWindowTraining::onMinute()
{
    const QDate date = GUITrainingUtils::date();
    if (date == _date)
        return;
    _date = date;
    DataStorageTraining::getInstance()->requestData(DataStorageTraining::ForceUpdate);
}

QString GUICardMaskWindowTraining::getDefaultCardDeckIdentifier() const { return KQ_Enum_CardDeckContext::TRAINING; }

void GUICardMaskWindowTraining::prepareCardMask(const Value& oTarget, bool bTriggeredByCard)
{
    GUICardMaskWindowTargeting::prepareCardMask(oTarget, bTriggeredByCard);
    _nFirstTab = oTarget[u"slotIndex"_s].toInt();
    if (!oTarget.isNone())
        _sSelectedDay = oTarget[u"startDay"_s].toText();
    _bIsReady = false;
    // Shows the plan that is known, and reads it anew, since it may be of another day.
    if (!DataStorageTraining::getInstance()->days().isEmpty())
        onTrainingDataLoaded();
    DataStorageTraining::getInstance()->requestData();
}

void GUICardMaskWindowTraining::readDays()
{
    // Only members may plan all days.
    const qsizetype nPlannable = DataStorage::dataAccount()->v_is_premium
                                     ? std::numeric_limits<int>::max()
                                     : ConstantDataStorage::dataVectTrainingConfig()->freeUserEditableDays;
    _days.clear();
    for (const Ref<Data_v_training>& day : DataStorageTraining::getInstance()->days()) {
        if (day->type != u"history" && _days.size() < nPlannable)
            _days.append(day);
    }
}

void GUICardMaskWindowTraining::onTrainingDataLoaded()
{
    readDays();
    // Stays at the selected day if it is in the list.
    const QString sBefore = _sSelectedDay;
    const int nBefore = indexOfDay(sBefore), nDay = nBefore >= 0 ? nBefore : indexOfToday();
    _sSelectedDay = _days.isEmpty() ? QString() : _days[nDay]->weekday;
    QStringList names;
    for (const Ref<Data_v_training>& day : _days)
        names.append(UtilsLoca::getDay(day->weekday));
    if (names.isEmpty())
        _dayStepper->deleteAllItems();
    else
        _dayStepper->addItems(names, nDay);

    const bool bOpens = !std::exchange(_bIsReady, true);
    if (bOpens) {
        showDay(_nFirstTab);
        finishOpening();
    } else if (_sSelectedDay != sBefore) {
        showDay(nCurrentTab());
    } else {
        updateDay();
    }
}

int GUICardMaskWindowTraining::indexOfDay(const QString& sWeekday) const
{
    const auto day = std::ranges::find(_days, sWeekday, [](const auto& day) { return day->weekday; });
    return day == _days.end() ? -1 : int(day - _days.begin());
}

int GUICardMaskWindowTraining::indexOfToday() const { return std::max(indexOfDay(GUITrainingUtils::today()), 0); }

Value GUICardMaskWindowTraining::placeFor(int nTab) const
{
    const int nDay = indexOfDay(_sSelectedDay);
    const Ref<Data_v_trainingplan_cards> cards = nDay < 0 ? nullptr : _days[nDay]->cards;
    if (!cards)
        return noTarget();
    return Value(nTab == PlayerTab ? cards->card1 : cards->card2);
}

void GUICardMaskWindowTraining::prepareTabs()
{
    for (const int nTab : {PlayerTab, TacticTab})
        setTabData(nTab, placeFor(nTab));
}

void GUICardMaskWindowTraining::showDay(int nTab)
{
    prepareTabs();
    selectTab(nTab);
}

void GUICardMaskWindowTraining::updateDay()
{
    prepareTabs();
    // Selecting the tab again would take out the player's card.
    currentTab()->setData(placeFor(nCurrentTab()));
}

void GUICardMaskWindowTraining::onCardTargetChanged()
{
    const Ref<Data_v_training> day = _days.value(_dayStepper->getSelectedIndex());
    if (!day || day->weekday == _sSelectedDay)
        return;
    GUICardMaskWindowTargeting::onCardTargetChanged();
    _sSelectedDay = day->weekday;
    showDay(nCurrentTab());
}

void GUICardMaskWindowTraining::selectObjectWithBiggestEffect(const Data_card& card)
{
    if (bCardTargetKnown() || _days.isEmpty())
        return;
    const std::optional<int> nBest = bestDayFor(card);
    // From now on the day counts as chosen: further cards go there too, until the player turns to another day. The
    // stepper tells of no change if it shows that day already. Without a free day the next card looks for one of its
    // own.
    if (nBest)
        GUICardMaskWindowTargeting::onCardTargetChanged();
    _dayStepper->selectItemAt(nBest.value_or(indexOfToday()));
}

std::optional<int> GUICardMaskWindowTraining::bestDayFor(const Data_card& card) const
{
    const int nToday = indexOfToday(), nDays = int(_days.size());
    for (int n = 0; n < nDays; ++n) {
        const int i = (nToday + n) % nDays;
        const Data_v_trainingplan_cards& cards = *_days[i]->cards;
        const Data_v_trainingplan_card& place = card.subcategory == u"player" ? *cards.card1 : *cards.card2;
        if (place.cardId == 0 && UtilsTrainingCard::isCardChangeable(card.card_id, _days[i]->weekday))
            return i;
    }
    return std::nullopt;
}
