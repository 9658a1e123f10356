#pragma once

#include "core/ui/popup/GUIPopUp.h"

class GUIBlittedScrollPane;
class GUITextHtml;

// A popup that tells the player something, in a text that he may scroll. It has one button, which closes it. So its
// DecisionEvent always says no.
class GUIPopUpMessage : public GUIPopUp {
public:
    // Builds the popup, as high as the text needs. Without a width it is as wide as two buttons.
    void setMessage(const QString& sMessage, const QString& align = GUI_Enum_Alignment::CENTER, double nWidth = 0);
    // Shows or hides the close button in the title bar.
    void showHeaderBtnClose(bool state);

protected:
    void build() override;
    void doResize() override;
    // Places the buttons. Called after each change of the size, at which the window puts btnNo() back into its corner.
    virtual void repositionButtonElements();

    const Ref<GUITextHtml>& txtMessage() const { return _txtMessage; }
    // Returns the button of a popup that has only one. It is btnNo(), whose click closes the window, but has the label
    // for yes.
    const Ref<GUIButton>& btnOnly() const { return btnNo(); }

private:
    double scrollPaneHeight() const;

    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<GUITextHtml> _txtMessage;
};
