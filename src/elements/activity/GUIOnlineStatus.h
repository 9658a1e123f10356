#pragma once

#include "core/ui/elements/GUIElement.h"

// A dot that is green while a manager is online.
class GUIOnlineStatus : public GUIElement {
public:
    static constexpr double SIZE = 10;

    using GUIElement::GUIElement;

    void setStatus(bool bOnline);

protected:
    void build() override { setStatus(false); }
};
