#pragma once

#include "look/controls/GUI_KQ_Button.h"
#include "runtime/input/Pointer.h"

// A button that does at once what can't be taken back: it orders, sends, deletes or throws away. So it takes no tap that
// has only closed a bubble, nor the second one of two quick taps in the same place. The button can be of any class,
// which is the template's argument.
//
//     makeButton<GUIOrderButton<>>(panel, {x, y, w}, u"label_hire_caps"_s, {this, &GUILetter::onHire});
template <class Button = GUI_KQ_Button>
class GUIOrderButton : public Button {
public:
    using Button::Button;

protected:
    void onClick() override
    {
        // The click of a disabled button only shows why the button is disabled.
        if (!this->bEnabled() || Pointer::getInstance()->mayOrder())
            Button::onClick();
        else
            this->springBack();
    }
};
