#pragma once

#include "game/news/NewDay.h"
#include "views/club/screens/finances/GUIBalanceSelectorContent.h"

class Data_income;
class GUIDataGrid;
class GUI_KQ_TabSheet;

// Chooses the day, week or season whose money is shown, with what the club had at its beginning and its end. Tells
// ElementEvent::CHANGE_EVENT of every choice.
class GUIBankBalanceSelector : public GUIElement {
public:
    static constexpr double WIDTH = 352;

    using GUIElement::GUIElement;

    // Opens the tab of a period. Nothing is chosen before this is called.
    void setTabIndex(int nIndex);
    int getSelectedTabIndex() const;
    // Returns the list of the period in which the player has last chosen; nullptr before the first choice.
    const Ref<GUIBalanceSelectorContent>& content() const { return _content; }
    Ref<Data_income> row() const;

protected:
    void build() override;

private:
    void onTab();
    void onEntry(const ElementEvent& event);
    void showBalance();
    void onMoney();
    void beginDay();
    void addRow(const QString& sLabel, qint64 nAmount);

    Ref<GUIDataGrid> _grid;
    Ref<GUI_KQ_TabSheet> _tabs;
    std::array<Ref<GUIBalanceSelectorContent>, 3> _contents;
    Ref<GUIBalanceSelectorContent> _content;
    NewDay _newDay;
};
