#pragma once

#include "core/datas/ShownRecords.h"
#include "core/ui/elements/GUIElement.h"

class Data_match;

// A match of a knock-out tree: both clubs with their goals, or with the date before the match. The winner and the own
// club stand out. A tap leads to a club or to the report.
class GUICupsScheduleKOMatchWidget : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the match. For nullptr it says that the clubs are not known yet.
    void setData(const Ref<Data_match>& match);
    const Ref<Data_match>& match() const { return _match; }

protected:
    void build() override;

private:
    void onTap();
    void addClub(const Data_match& match, int nSide);
    void addText(const QString& sText, double x, double y, double w, Rgb nColor, bool bBold, const QString& sAlign);

    Ref<Data_match> _match;
    ShownRecords _shown;
    // The layer with the texts of the match.
    Ref<KQSprite> _spTexts;
};
