#pragma once

#include "core/ui/controls/GUIClickLayer.h"

class GUIText;

// A badge to tap, which tells how many building upgrades there are. Its height decides, the width follows.
class GUIUpgradesDisplayCountInfo : public GUIClickLayer {
public:
    using GUIClickLayer::GUIClickLayer;

    void setText(const QString& sText);

protected:
    void build() final;

private:
    Ref<GUIText> _text;
};
