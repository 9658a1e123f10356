#pragma once

#include "look/panels/GUI_KQ_Window.h"

class GUIUserInputField;

// Tells a manager that his name is not allowed, and takes another one. Its button tells the owner by
// ElementMouseEvent::CLICK_EVENT, who may still read the name then, and closes the window.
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
