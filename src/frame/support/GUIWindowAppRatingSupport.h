#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUIContextLoadingFeedback;
class GUIInputField;
class GUIUserInputField;
class GUI_KQ_Button;

// Asks a player who does not like the game what is wrong with it.
class GUIWindowAppRatingSupport : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

protected:
    void constructed() override;
    void init() override;
    void build() override;

private:
    void update();
    void onSend();
    void onSent();
    void onFailed();

    Ref<GUIUserInputField> _inputMail;
    Ref<GUIInputField> _inputMessage;
    Ref<GUI_KQ_Button> _btnSend;
    // Shows that the letter of this form is on its way. A letter from another form has none here.
    Ref<GUIContextLoadingFeedback> _feedback;
};
