#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"

// A round badge between two things to choose from.
class GUIIconVS : public GUIElement {
public:
    static constexpr Rgb COLOR_BACKGROUND = 0x4289B0;

    // Makes a badge whose text has that size class of StyleGUIText. Pass false for bBuild to give the badge another
    // size before it is built.
    explicit GUIIconVS(Sprite* spParent, bool bBuild = true, quint32 nIdFormat = StyleGUIText::STD)
        : GUIElement(spParent, bBuild),
          _nIdFormat(nIdFormat)
    {}

protected:
    void init() override { _width = _height = 27; }
    void build() override;

private:
    quint32 _nIdFormat;
};
