#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club;
class ElementEvent;
class GUIColorPicker;
class GUILogoPreview;
class GUI_KQ_TabSheet;

// Here the manager picks the two colours of his club's logo. They are written into the row that setData() has set.
class GUIClubColors : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const Ref<Data_club>& dataClub);
    const Ref<Data_club>& dataClub() const { return _dataClub; }

protected:
    void build() override;

private:
    void onTab();
    void onColor(const ElementEvent& event);
    // Returns the logo's column for a colour.
    qint64& nColor(int nIndex) const;

    Ref<Data_club> _dataClub;
    Ref<GUI_KQ_TabSheet> _tabs;
    Ref<GUILogoPreview> _preview;
    // The colour pickers, each made when its tab is first shown.
    Ref<GUIColorPicker> _pickers[2];
};
