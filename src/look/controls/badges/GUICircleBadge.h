#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/ui/elements/GUINestedElement.h"
#include "core/ui/text/StyleGUIText.h"
#include "core/util/UtilsColor.h"

#include <numbers>

class StyleGUICircleBadge : public Object {
public:
    quint32 nTextSize = StyleGUIText::STD;
    double nTextOffsetY = 0;
    // The angle in degrees by which the whole badge is turned.
    double nTextRotation = 0;
    ColorGradientDescriptor colorGradDescrBG = {
        {UtilsColor::COLOR_OFFER_RED1, UtilsColor::COLOR_OFFER_RED2}, {1, 1}, {0, 255}, std::numbers::pi / 2};
};

// A disc with a text in its middle. Its box is square.
class GUICircleBadge : public GUINestedElement {
public:
    GUICircleBadge(Sprite* spParent, const QString& sText) : GUINestedElement(spParent), _sText(sText) {}

    const Ref<StyleGUICircleBadge>& styleGUICircleBadge() const { return _styleGUICircleBadge; }

protected:
    void build() override;

private:
    Ref<StyleGUICircleBadge> _styleGUICircleBadge = make<StyleGUICircleBadge>();
    QString _sText;
};
