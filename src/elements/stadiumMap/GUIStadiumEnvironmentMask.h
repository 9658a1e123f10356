#pragma once

#include "core/ui/elements/GUIElement.h"

// The shape of the stadium's map. As a mask it cuts the map to that shape; as an element above the map it darkens it.
// The shape of the player's own stadium has a notch in its upper edge, for buttons.
class GUIStadiumEnvironmentMask : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Sets whether this is the player's own stadium. Must be called before setSize().
    void bIsUser(bool bIsUser) { _bIsUser = bIsUser; }

protected:
    void build() override;

private:
    bool _bIsUser = true;
};
