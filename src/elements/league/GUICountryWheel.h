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
    // Selects a country. A country that is not on the wheel changes nothing.
    void select(const QString& sCcode);

    int nIndex() const;
    // Returns the code of the selected country; empty if the wheel has none.
    QString sCcode() const;

protected:
    void init() override;
    void build() override;

private:
    Value nameOf(int nIndex) const;
    void onChange();

    QStringList _aCcodes;
    Ref<GUISpinner> _spinner;
};
