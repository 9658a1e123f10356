#pragma once

#include "core/ui/elements/GUIElement.h"

class Data_club;
class ElementEvent;
class GUIColorPicker;
class GUILogoPreview;
class GUI_KQ_TabSheet;

// Here the player picks the two colours of his club's logo. They are written into the club's record, which setData()
// sets; the owner saves it.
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
    // Returns the column for one of the two colours in the logo's record, to be read or written.
    qint64& colorColumn(int nIndex) const;

    Ref<Data_club> _dataClub;
    Ref<GUI_KQ_TabSheet> _tabs;
    Ref<GUILogoPreview> _preview;
    // The colour pickers. Each is nullptr until its tab is shown for the first time.
    Ref<GUIColorPicker> _pickers[2];
};
