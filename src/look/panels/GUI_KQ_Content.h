#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/container/GUIContent.h"

class Shape;

class StyleGUI_KQ_Content : public Object {
public:
    StyleGUI_KQ_Content();

    // An element without the background has no outline either.
    bool bDrawBackground = true;
    bool bDrawOutline = true;
    ColorGradientDescriptor colorGradDescrBG;
    LineStyleDescriptor lineStyleDescrOutline = {1, 0xBEBEBE};
    // The background's alpha and inner shadow, which count only while the player has such effects on.
    double nAlphaBG = 1;
    std::optional<DropShadowFilter> dropShadowInner;

    // Returns a background through which the panel below shines, while the player has such effects on.
    static ColorGradientDescriptor colorGradDescrAlpha();
    // Returns the background of plates and list entries: from light to dark.
    static ColorGradientDescriptor colorGradDescrLightDark();
    // Returns the background of such an entry while it is selected.
    static ColorGradientDescriptor colorGradienBGSelected();
    // Returns a dark glow from the edge inwards, which makes a panel look sunk.
    static GlowFilter glowFilterBG();
};

// The plain panel of the game: a light surface with a thin outline just outside its box.
class GUI_KQ_Content : public GUIContent {
public:
    using GUIContent::GUIContent;

    // Draws the background anew. Must follow a change of the style.
    void redrawBackground() { redrawContentBG(); }

    const Ref<StyleGUI_KQ_Content>& styleGUI_KQ_Content() const { return _styleGUI_KQ_Content; }
    void styleGUI_KQ_Content(const Ref<StyleGUI_KQ_Content>& style) { _styleGUI_KQ_Content = style; }

protected:
    void init() override;
    void drawBackground() override;
    virtual void drawOutline();

private:
    Ref<StyleGUI_KQ_Content> _styleGUI_KQ_Content = make<StyleGUI_KQ_Content>();
    Ref<Shape> _shOutline;
};
