#pragma once

#include "core/ui/controls/GUIImage.h"

class Shape;

class StyleGUIFlag : public Object {
public:
    // Whether an empty code shows a grey box. Otherwise the last flag stays.
    bool bAutoShowOverlay = false;
    Rgb nOverlayColor = UtilsColor::COLOR_GRAY_MIDDLE;

    bool bDrawOutline = false;
    Rgb nColorOutline = 0xCCCCCC;

    // Whether the flag glows, which is drawn only while the player has filters on. Without them a thin outline keeps
    // white flags from vanishing on light ground.
    bool bDrawGlowFilter = true;
    GlowFilter filterGlow = {.color = 0, .alpha = 0.5, .blurX = 3, .blurY = 3, .strength = 1};
};

// The flag of a country or a league, by its code; "zzz" is that of all countries. One side of it can be chosen:
//
//     _flag->setSize(22);
//     _flag->setFlag(player->ccode);
class GUIFlag : public GUIImage {
public:
    static constexpr double FLAG_WIDTH = 16;
    static constexpr double FLAG_HEIGHT = 10.56;

    using GUIImage::GUIImage;

    void setSize(double w = Unset, double h = Unset) override;
    // Shows the flag of that code, or nothing if there is none.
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
