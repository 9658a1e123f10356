#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIClickLayer;
class GUIText;

// A club's reputation, at the right edge of the element. For a club without one the element is hidden.
class GUIProfileReputationDisplay : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setReputation(qint64 nReputation);

protected:
    void build() override;

private:
    Ref<GUIText> _txtReputation;
    Ref<GUIClickLayer> _tipArea;
};
