#pragma once

#include "core/ui/elements/GUIElement.h"

// The frame of the stadium's map: cuts the map, or darkens it. The frame of the player's own stadium leaves room for
// the buttons at its upper edge.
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
