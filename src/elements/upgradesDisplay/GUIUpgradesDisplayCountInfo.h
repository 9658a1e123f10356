#pragma once

#include "core/ui/controls/GUIClickLayer.h"

class GUIText;

// A badge that can be tapped and tells how many building upgrades there are. It is as wide as its text needs.
class GUIUpgradesDisplayCountInfo : public GUIClickLayer {
public:
    using GUIClickLayer::GUIClickLayer;

    void setText(const QString& sText);

protected:
    void build() final;

private:
    Ref<GUIText> _text;
};
