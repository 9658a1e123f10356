#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUIUserInputField;

// Tells the player that his manager's name is not allowed, and asks for another one. A tap on the button first sends
// ElementMouseEvent::CLICK_EVENT, so that the owner can read the name. Then the window closes.
class GUIPopUpRename : public GUI_KQ_Window {
public:
    using GUI_KQ_Window::GUI_KQ_Window;

    const Ref<GUIUserInputField>& inputManagerName() const { return _inputManagerName; }

protected:
    void build() override;
    void onClick(const ElementMouseEvent& event) override;

private:
    Ref<GUIUserInputField> _inputManagerName;
};
