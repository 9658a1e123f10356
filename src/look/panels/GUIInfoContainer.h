#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/container/GUIContainer.h"
#include "core/util/UtilsColor.h"
#include "look/panels/GUI_KQ_ContainerPattern.h"

class StyleGUIInfoContainer : public Object {
public:
    // The body's colour, or a pattern while the player has patterns on.
    Rgb nBackgroundColor = UtilsColor::COLOR_CONTAINER_DEFAULT_BG;
    bool bDrawPattern = true;
    int nBackgroundFillMeshSize = GUI_KQ_ContainerPattern::BACKGROUND_FILL_MESH_SIZE;
    // The outline: its colours, and how thick it is. The colour of the line style does not count.
    ColorGradientDescriptor colorGradDescrOutline = {{UtilsColor::COLOR_WHITE}, {1}, {0}};
    LineStyleDescriptor lineStyleDescrOutline = {1, 0xF2F2F2};
    // Whether a heavier outline takes the place of the shadow, and what it looks like.
    bool bDrawThickOutline = false;
    LineStyleDescriptor colorOutlineDesc = {2, UtilsColor::COLOR_GRAY_MIDDLE_LIGHT};

    ColorGradientDescriptor colorDescrTitleBarBG = {{UtilsColor::COLOR_INFOCONTAINER_TITLEBAR}, {1}, {0}};
    LineStyleDescriptor lineStyleDescrTitleBarOutline = {1, UtilsColor::COLOR_INFOCONTAINER_TITLEBAR_OUTLINE};
    // The rounding of the title bar as it is first drawn. From then on it follows that of the container.
    Rounding roundingContainerBG;
    // Whether teeth below the title bar hang over the body.
    bool bDrawZigZagTitleBG = false;
    int nZigZagToothWidth = 8;
    int nZigZagToothHeight = 6;

    // Whether the panel casts a shadow, also while the player has filters off.
    bool bDropShadow = true;
    DropShadowFilter dropShadowFilter = {
        .distance = 3, .angle = 90, .color = 0x000000, .alpha = 0.5, .blurX = 8, .blurY = 8, .quality = 2};
    // Whether a panel without a shadow glows inwards from its edge, while the player has filters on.
    bool bInnerGlow = false;
    GlowFilter glowFilterBG = {
        .color = 0x000000, .alpha = 0.2, .blurX = 12, .blurY = 12, .strength = 2, .quality = 2, .inner = true};
};

// The panel that most screens are made of: light, with a dark title bar or none.
//
//     _contFacts = make<GUIInfoContainer>(getContainer());
//     _contFacts->setSize(321, 238);
//     _contFacts->setLocaTitle(u"label_facts_caps"_s);
class GUIInfoContainer : public GUIContainer {
public:
    using GUIContainer::GUIContainer;

    const Ref<StyleGUIInfoContainer>& styleGUIInfoContainer() const { return _styleGUIInfoContainer; }

protected:
    void init() override;
    void build() override;
    void drawBackground() override;
    void drawTitleBar(KQSprite* spTitle) override;

private:
    void drawTeeth(KQSprite* spTitle);

    Ref<StyleGUIInfoContainer> _styleGUIInfoContainer = make<StyleGUIInfoContainer>();
    // The mask that cuts the last tooth at the panel's edge.
    Ref<Shape> _shTitleMask;
};
