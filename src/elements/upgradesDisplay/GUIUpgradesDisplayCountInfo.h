#pragma once

#include "core/ui/controls/GUIClickLayer.h"

class GUIText;

// An icon with a number beside it: how many building upgrades there are, or in the fan shop how many employees. When it
// is tapped, its owner opens a bubble about them. It is as wide as its text needs.
class GUIUpgradesDisplayCountInfo : public GUIClickLayer {
public:
    using GUIClickLayer::GUIClickLayer;

    void setText(const QString& sText);

protected:
    void build() final;

private:
    Ref<GUIText> _text;
};
