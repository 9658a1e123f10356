#include "look/controls/MakeButton.h"

#include "core/events/ElementMouseEvent.h"

void setUpButton(GUIButton& button, const TextBox& box, const QString& sLocaId, const Listener& onClick,
                 const QString& sName)
{
    if (!sName.isEmpty())
        button.name(sName);
    button.setSize(box.w, box.h);
    button.move(box.x, box.y, GUIElement::Rounded);
    if (!sLocaId.isEmpty())
        button.setLocaLabel(sLocaId);
    if (onClick)
        button.addEventListener(ElementMouseEvent::CLICK_EVENT, onClick);
}
