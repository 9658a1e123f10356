#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

class GUIImage;

class StyleGUICheckCircle : public Object {
public:
    static constexpr double nOutlineThickness = 2;

    // The radius of the circle, and the gap between its box and the icon.
    double nIconRadius = 12;
    double nIconMargin = 4;
    QString sIconEnabled = u"icons/checkmark_on.swf"_s;
    QString sIconDisabled = u"icons/checkmark_off.swf"_s;
    // The colours of the circle. The icons are always green and red.
    Rgb nColorIconEnabled = UtilsColor::COLOR_KQ_GREEN;
    Rgb nColorIconDisabled = UtilsColor::COLOR_RED;
};

// A green check or a red cross in a circle.
class GUICheckCircle : public GUIElement {
public:
    static constexpr double ICON_SIZE = 16;

    explicit GUICheckCircle(Sprite* spParent) : GUIElement(spParent, BuildAtOnce) {}

    // Shows the circle with the check, or else with the cross.
    void changeIconState(bool bShowEnabled);
    bool bIconState() const { return _bIconState; }

    const Ref<StyleGUICheckCircle>& styleGUICheckCircle() const { return _styleGUICheckCircle; }

protected:
    void init() override;
    void build() override;

private:
    Ref<GUIImage> addIcon(const QString& sIcon, Rgb nColor);

    Ref<StyleGUICheckCircle> _styleGUICheckCircle = make<StyleGUICheckCircle>();
    Ref<GUIImage> _imgEnabled;
    Ref<GUIImage> _imgDisabled;
    bool _bIconState = false;
};
