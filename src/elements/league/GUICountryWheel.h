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
    // Selects a country. One that is not there changes nothing.
    void select(const QString& sCcode);

    int nIndex() const;
    // Empty without any.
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
