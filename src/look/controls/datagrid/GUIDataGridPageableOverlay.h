#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIButton;
class GUIText;

// A bar with a button for the previous or the next rows of a list. GUI_KQ_DataGridPageable lays it over an empty row.
// ElementMouseEvent::CLICK_EVENT tells of a tap on the button.
class GUIDataGridPageableOverlay : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setBtnLocaLabel(const QString& sLocaId);
    // Sets the text beside the button, into which the two numbers go.
    void setInfoText(const QString& sLocaId, int nFrom, int nTo);
    // Enables or disables the button.
    void setState(bool bEnabled);
    const Ref<GUIButton>& btnAction() const { return _btnAction; }

protected:
    void build() override;

private:
    void onButton();

    Ref<GUIButton> _btnAction;
    Ref<GUIText> _txtInfo;
};
