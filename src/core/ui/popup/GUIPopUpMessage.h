#pragma once

#include "core/ui/popup/GUIPopUp.h"

class GUIBlittedScrollPane;
class GUITextHtml;

// A popup that tells the player something, in a text that he may scroll. Its only button is the one for no, with the
// label of the one for yes. So its DecisionEvent always says no.
class GUIPopUpMessage : public GUIPopUp {
public:
    // Builds the popup, as high as the text needs. Without a width it is as wide as two buttons.
    void setMessage(const QString& sMessage, const QString& align = GUI_Enum_Alignment::CENTER, double nWidth = 0);
    void showHeaderBtnClose(bool state);

protected:
    void build() override;
    void doResize() override;
    // Puts the buttons into their places after a change of the size, which has put the window's own one into its
    // corner.
    virtual void repositionButtonElements();

    const Ref<GUITextHtml>& txtMessage() const { return _txtMessage; }

private:
    double scrollPaneHeight() const;

    Ref<GUIBlittedScrollPane> _scrollPane;
    Ref<GUITextHtml> _txtMessage;
};
