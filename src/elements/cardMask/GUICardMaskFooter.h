#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIStatusBar;
class GUI_KQ_Button;

// Stands below a card: either the buttons that play it or take it out, or the reason why nothing can be played now. It
// tells of the buttons by SAVE_REQUIRED and ABORT_EVENT, and of the end of a countdown by COMPLETE_EVENT.
class GUICardMaskFooter : public GUIElement {
public:
    static constexpr int HEIGHT = 45;

    using GUIElement::GUIElement;

    void showButtons();
    void hideButtons();
    void setApplyButtonState(bool bIsEnabled);
    void setDeclineButtonState(bool bIsEnabled);

    // Sets the reason why nothing can be played. With a countdown in seconds the text is a language key, whose variable
    // "counter" is the time.
    void setStatus(Rgb nColor, const QString& sIcon, const QString& sText, qint32 nCountdown = -1);
    void resetStatus();
    // Shows the status in place of the buttons. Does nothing without a status.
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
    // Whether there is a status, which the buttons may cover.
    bool _bStatusBarActive = false;
};
