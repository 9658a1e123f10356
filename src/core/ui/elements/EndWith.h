#pragma once

class GUIElement;

// For what an element has put elsewhere, such as a window or a popup: it ends with its owner, wherever it hangs.
// Bubbles do so by themselves, with the element at which they stand.
//
//     _popup = make<GUIPaybackPopUp>(nAmount);
//     endWith(this, _popup);
void endWith(GUIElement* owner, GUIElement* element);
