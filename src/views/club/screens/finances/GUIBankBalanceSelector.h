#pragma once

#include "game/news/NewDay.h"
#include "views/club/screens/finances/GUIBalanceSelectorContent.h"

class Data_income;
class GUIDataGrid;
class GUI_KQ_TabSheet;

// The lists by which the player chooses a day, a week or a season. Above them stands how much money the club had when
// that time began and when it ended. ElementEvent::CHANGE_EVENT tells of each choice, and ElementEvent::UPDATE_EVENT of
// other figures in the list in which the last one was made.
class GUIBankBalanceSelector : public GUIElement {
public:
    static constexpr double WIDTH = 352;

    using GUIElement::GUIElement;

    // Opens the tab of a period. Nothing is chosen before this is called.
    void setTabIndex(int nIndex);
    int getSelectedTabIndex() const;
    // Returns the list in which the last choice was made; nullptr before the first one.
    const Ref<GUIBalanceSelectorContent>& content() const { return _content; }
    // Returns the balance sheet of the chosen day, week or season; nullptr before the first choice.
    Ref<Data_income> row() const;

protected:
    void build() override;

private:
    void onTab();
    void onEntry(const ElementEvent& event);
    void onFigures(const ElementEvent& event);
    // Shows the money of the chosen day, week or season, and tells its owner by the event of this type.
    void showBalance(const QString& sEvent);
    void onMoney();
    void beginDay();
    void addRow(const QString& sLabel, double nAmount);

    Ref<GUIDataGrid> _grid;
    Ref<GUI_KQ_TabSheet> _tabs;
    // The lists by their tabs. Each is made when the player first opens its tab.
    std::array<Ref<GUIBalanceSelectorContent>, 3> _contents;
    Ref<GUIBalanceSelectorContent> _content;
    NewDay _newDay;
};
