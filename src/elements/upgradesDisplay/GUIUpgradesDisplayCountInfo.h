#pragma once

#include "core/ui/controls/GUIClickLayer.h"

class GUIText;

// An icon with a number beside it, which can be tapped: how many building upgrades there are, or in the fan shop how
// many employees. It is as wide as its text needs.
class GUIUpgradesDisplayCountInfo : public GUIClickLayer {
public:
    using GUIClickLayer::GUIClickLayer;

    void setText(const QString& sText);

protected:
    void build() final;

private:
    Ref<GUIText> _text;
};
