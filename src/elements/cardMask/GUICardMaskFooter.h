#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIStatusBar;
class GUI_KQ_Button;

// The bar below the slot of a card mask. It shows the buttons that play the card or take it out, or in their place a
// status: until when a card can be played, or why none can be. What the bar tells:
//
//     tap on the button that plays the card    ElementEvent::SAVE_REQUIRED
//     tap on the button that takes it out      ElementEvent::ABORT_EVENT
//     end of the status's countdown            ElementEvent::COMPLETE_EVENT
class GUICardMaskFooter : public GUIElement {
public:
    static constexpr int HEIGHT = 45;

    using GUIElement::GUIElement;

    void showButtons();
    void hideButtons();
    void setApplyButtonState(bool bIsEnabled);
    void setDeclineButtonState(bool bIsEnabled);

    // Sets the status and shows it. Without a countdown sText is the text itself. With one, which is given in seconds,
    // sText is a language key, and the text has the time in place of the variable "counter".
    void setStatus(Rgb nColor, const QString& sIcon, const QString& sText, qint32 nCountdown = -1);
    // Sets the size class of the next status's letters. Without it that is StyleGUIText::STD_S.
    void textSize(quint32 nIdFormat);
    void resetStatus();
    // Hides the buttons, and shows the status if there is one.
    void showStatus();
    void hideStatus();

protected:
    void init() override;
    void build() override;

private:
    void onApply();
    void onDecline();
    void onTimerComplete();

    Ref<GUI_KQ_Button> _btnApply;
    Ref<GUI_KQ_Button> _btnDecline;
    Ref<GUIStatusBar> _statusBar;
    // Whether there is a status. The buttons may be shown in its place.
    bool _bHasStatus = false;
};
