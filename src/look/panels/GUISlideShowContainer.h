#pragma once

#include "core/ui/container/GUISlideShow.h"

#include <numbers>

class GUI_KQ_Container;

class StyleGUISlideShowContainer : public Object {
public:
    // The colour of the line along the title; below 0 it is that of all panels.
    int nColorDecorationBar = -1;
    // The height of the strip with the dots.
    double nHeightControlSection = 25;
    // The flap at the panel's lower edge, which hangs into the strip.
    ColorGradientDescriptor colorGradientDescrFlap = {
        {0xF9F9F9, 0xD5D5D5, 0xB8B8B8}, {1, 1, 1}, {0, 127, 255}, std::numbers::pi / 2};
    // The ground of the strip with the dots.
    ColorGradientDescriptor colorGradientDescrBackground = {
        {0x6B6B6C, 0x818181, 0x575757}, {1, 1, 1}, {0, 127, 255}, std::numbers::pi / 2};
    Ref<StyleGUISlideShow> styleGUISlideShow = make<StyleGUISlideShow>();
};

// A titled panel of slides, whose dots lie on a dark strip below it.
class GUISlideShowContainer : public GUIElement {
public:
    explicit GUISlideShowContainer(Sprite* spParent) : GUIElement(spParent) {}

    void setTitle(const QString& sTitle);

    // The slide show to which the slides are added.
    const Ref<GUISlideShow>& slideShow() const { return _slideShow; }
    // The titled panel behind the slides.
    const Ref<GUI_KQ_Container>& elContainer() const { return _elContainer; }
    const Ref<StyleGUISlideShowContainer>& styleGUISlideShowContainer() const { return _styleGUISlideShowContainer; }

protected:
    void build() override;

private:
    void drawPanelFlap();

    Ref<StyleGUISlideShowContainer> _styleGUISlideShowContainer = make<StyleGUISlideShowContainer>();
    Ref<GUI_KQ_Container> _elContainer;
    Ref<GUISlideShow> _slideShow;
};
