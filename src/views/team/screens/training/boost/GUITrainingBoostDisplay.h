#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIClickTooltip;

// By how much the club trains better than others. A tap on it tells why.
class GUITrainingBoostDisplay : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void onTap();

    Ref<GUIClickTooltip> _tooltip;
};
