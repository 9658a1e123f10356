#pragma once

class GUIElement;

// Ends an element with its owner, wherever it hangs, such as a window or a popup that the owner has opened. Bubbles end
// by themselves with the element at which they stand.
//
//     _popup = make<GUIPaybackPopUp>(nAmount);
//     endWith(this, _popup);
void endWith(GUIElement* owner, GUIElement* element);
