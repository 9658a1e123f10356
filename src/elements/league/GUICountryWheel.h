#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUISpinner;

// A wheel of countries, each with its name and its flag. ElementEvent::CHANGE_EVENT tells that another one is in the
// middle.
class GUICountryWheel : public GUI_KQ_Content {
public:
    static constexpr double HEIGHT = 126;

    using GUI_KQ_Content::GUI_KQ_Content;

    void setCountries(const QStringList& aCcodes, int nSelected = 0);
    // Selects a country, if it is on the wheel.
    void select(const QString& sCcode);

    // Returns the index of the selected country.
    int nIndex() const;
    // Returns the code of the selected country; empty if the wheel has none.
    QString sCcode() const;

protected:
    void init() override;
    void build() override;

private:
    // Returns the cell with a country's name. That of the player's own club has another colour.
    Value nameCell(int nIndex) const;
    void onChange();

    QStringList _aCcodes;
    Ref<GUISpinner> _spinner;
};
