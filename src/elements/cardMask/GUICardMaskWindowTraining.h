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
    // Shows the selected day in the tabs, of which nTab is on view. With bIsAnother a card that the player has laid in
    // and not played yet goes back to his card book; else it stays, since there are only news of the same day.
    void showDay(bool bIsAnother, int nTab);
    int indexOfDay(const QString& sWeekday) const;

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
