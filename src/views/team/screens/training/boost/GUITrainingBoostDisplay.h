#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIClickTooltip;
class GUIImage;
class GUIText;

// Shows by how much the club trains better than others. A tap on it tells why.
class GUITrainingBoostDisplay : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    void update();
    void onTap();

    Ref<GUIText> _text;
    Ref<GUIImage> _icon;
    Ref<GUIClickTooltip> _tooltip;
};
