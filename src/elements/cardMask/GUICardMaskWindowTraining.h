#pragma once

#include "elements/cardMask/GUICardMaskWindow.h"
#include "game/rules/GUITrainingUtils.h"

class Data_v_training;
class GUI_KQ_TextStepper;

// The mask for cards that are played on a day of the training plan. Each day takes one card for the footballers and one
// for a tactic.
class GUICardMaskWindowTraining : public GUICardMaskWindowTargeting {
protected:
    void buildHeader() override;
    void buildContent() override;
    // The target is a record: startDay is the weekday, slotIndex the index of the tab.
    void prepareCardMask(const Value& oTarget, bool bTriggeredByCard) override;
    void selectObjectWithBiggestEffect(const Data_card& card) override;
    void onCardTargetChanged() override;
    QString getDefaultCardDeckIdentifier() const override;

private:
    void onTrainingDataLoaded();
    void onMinute();
    // Reads from the training plan which days the player may plan.
    void readDays();
    // Tells each tab its place of the selected day. The tab takes that over when it is selected next.
    void prepareTabs();
    // Shows another day in the tabs, and selects one of them. A card that the player has laid in and not played yet
    // goes back to his card book.
    void showDay(int nTab);
    // Shows news of the day on view. A card that the player has laid in stays.
    void updateDay();
    // Returns what a tab shows: the selected day's place for a card of its kind.
    Value placeFor(int nTab) const;
    int indexOfDay(const QString& sWeekday) const;
    // Returns the index of today, or of the first day if today is not in the list.
    int indexOfToday() const;
    // Returns the index of the first day from today on that can take a card of this kind, then of the first one before
    // today.
    std::optional<int> bestDayFor(const Data_card& card) const;

    Ref<GUI_KQ_TextStepper> _dayStepper;
    // The days that the player may plan.
    QList<Ref<Data_v_training>> _days;
    QString _sSelectedDay;
    // Today's date, as it was at the last onMinute().
    QDate _date = GUITrainingUtils::date();
    // The tab that shows when the mask opens.
    int _nFirstTab = 0;
    // Whether the plan has been loaded and the mask is shown.
    bool _bIsReady = false;
};
