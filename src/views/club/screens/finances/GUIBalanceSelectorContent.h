#pragma once

#include "game/news/NewMoney.h"
#include "look/controls/PanelRead.h"
#include "look/panels/GUI_KQ_Content.h"

class Data_income;
class Data_v_income_season;
class ElementEvent;
class GUIBlittedScrollPane;
class GUIFinancesEntry;

// The list of the club's last days, weeks or seasons, the present one first. ElementEvent::CHANGE_EVENT tells of each
// choice, also that the list itself has chosen its first row. ElementEvent::UPDATE_EVENT tells that the rows have other
// figures, since the club has earned or paid something. The choice stays.
class GUIBalanceSelectorContent : public GUI_KQ_Content {
public:
    enum Period { Days, Weeks, Seasons };

    GUIBalanceSelectorContent(Sprite* spParent, Period period) : GUI_KQ_Content(spParent), _period(period) {}

    Period period() const { return _period; }
    const QList<Ref<Data_income>>& vectDataIncome() const { return _rows; }
    // Returns the index of the chosen row; -1 while there is none.
    int nSelected() const { return _nSelected; }
    // Reads the rows, also a second time.
    void load();

protected:
    void build() override;

private:
    void onRows(const Ref<DataVect>& records);
    void addEntry(const QString& sHeadline, const QString& sDate);
    void onEntry(const ElementEvent& event);
    void selectElement(int nIndex);

    const Period _period;
    PanelRead _read{this};
    QList<Ref<Data_income>> _rows;
    int _nSelected = -1;
    Ref<GUIBlittedScrollPane> _scrollPane;
    std::vector<Ref<GUIFinancesEntry>> _entries;
    // The headline and the date of each entry.
    QList<std::pair<QString, QString>> _texts;
    NewMoney _newMoney;
};
