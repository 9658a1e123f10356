#pragma once

#include "core/types/ColorGradientDescriptor.h"
#include "core/types/LineStyleDescriptor.h"
#include "core/ui/elements/GUIElement.h"

#include <numbers>

class GUIImage;

class StyleGUIQuestBanderole : public Object {
public:
    ColorGradientDescriptor colorGradDescr = {{0xE91C3A, 0xA90524}, {1, 1}, {0, 255}, std::numbers::pi / 2};
    LineStyleDescriptor lineStyleDesc = {1, 0xA90524};
    bool bShowImage = true;
    // The room around the picture.
    double nMargin = 5;
};

// A ribbon that hangs down from an edge, with or without a picture on it: at a quest, a reward or a point of the menu.
class GUIQuestBanderole : public GUIElement {
public:
    static constexpr int WIDTH = 36;
    static constexpr int HEIGHT = 48;

    explicit GUIQuestBanderole(Sprite* spParent, bool bBuild = BuildAtOnce) : GUIElement(spParent, bBuild) {}

    // Shows the picture in this colour. With an nColor below 0 it keeps its own ones.
    void addImage(const QString& sPath, int nColor = -1);

    const Ref<StyleGUIQuestBanderole>& styleGUIQuestBanderole() const { return _styleGUIQuestBanderole; }
    void styleGUIQuestBanderole(const Ref<StyleGUIQuestBanderole>& style) { _styleGUIQuestBanderole = style; }

protected:
    void init() override;
    void build() override;

private:
    Ref<StyleGUIQuestBanderole> _styleGUIQuestBanderole = make<StyleGUIQuestBanderole>();
    Ref<GUIImage> _image;
};
