#pragma once

#include "core/ui/controls/GUIImage.h"

class Shape;

class StyleGUIFlag : public Object {
public:
    // Whether setFlag() with an empty code shows a grey box. Otherwise the last flag stays.
    bool bAutoShowOverlay = false;
    Rgb nOverlayColor = UtilsColor::COLOR_GRAY_MIDDLE;

    bool bDrawOutline = false;
    Rgb nColorOutline = 0xCCCCCC;

    // Whether the flag has a glow, which keeps white flags from vanishing on a light background. It is shown only while
    // the player has filters on.
    bool bDrawGlowFilter = true;
    GlowFilter filterGlow = {.color = 0, .alpha = 0.5, .blurX = 3, .blurY = 3, .strength = 1};
};

// The flag of a country or a league, by its code. "zzz" stands for all countries. Width or height can be set, and the
// other one follows:
//
//     _flag->setSize(22);
//     _flag->setFlag(player->ccode);
class GUIFlag : public GUIImage {
public:
    static constexpr double FLAG_WIDTH = 16;
    static constexpr double FLAG_HEIGHT = 10.56;

    using GUIImage::GUIImage;

    void setSize(double w = Unset, double h = Unset) override;
    // Shows the flag of that code. If the code has no flag, nothing is shown.
    void setFlag(const QString& sCcode);

    // Shows the grey box in place of the flag.
    void showOverlay();
    void hideOverlay();

    const Ref<StyleGUIFlag>& styleGUIFlag() const { return _styleGUIFlag; }
    void styleGUIFlag(const Ref<StyleGUIFlag>& style) { _styleGUIFlag = style; }

protected:
    void init() override;
    void build() override;

private:
    void forgetFlag();
    void drawOutline();

    Ref<StyleGUIFlag> _styleGUIFlag = make<StyleGUIFlag>();
    Ref<Shape> _shOverlay;
    Ref<Shape> _shOutline;
};
