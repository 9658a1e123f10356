#pragma once

#include "look/panels/GUI_KQ_Content.h"

class GUI_KQ_Spinner;

// A wheel of countries, each with its name and its flag. ElementEvent::CHANGE_EVENT tells that another one is in the
// middle.
class GUICountryWheel : public GUI_KQ_Content {
public:
    static constexpr double HEIGHT = 126;

    using GUI_KQ_Content::GUI_KQ_Content;

    // Whether the country of the player's own club is blue. Must be set before setCountries().
    bool bMarksOwnCountry = false;

    void setCountries(const QStringList& aCcodes, int nSelected = 0);
    // Selects a country, if it is on the wheel.
    void select(const QString& sCcode);

    // Sets whether the selected country is blue, too.
    void markSelected(bool bMark);

    // Returns the index of the selected country.
    int nIndex() const;
    // Returns the code of the selected country; empty if the wheel has none.
    QString sCcode() const;

protected:
    void init() override;
    void build() override;

private:
    // Returns the cell with a country's name.
    Value nameCell(int nIndex) const;
    void onChange();

    QStringList _aCcodes;
    Ref<GUI_KQ_Spinner> _spinner;
};
