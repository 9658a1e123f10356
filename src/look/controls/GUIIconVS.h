#pragma once

#include "core/ui/elements/GUIElement.h"
#include "core/ui/text/StyleGUIText.h"

// A round badge with "VS", between two things to choose from.
class GUIIconVS : public GUIElement {
public:
    static constexpr Rgb COLOR_BACKGROUND = 0x4289B0;

    // The text has the size class nIdFormat, such as StyleGUIText::STD. A badge that needs another size than usual is
    // made with BuildLater, and gets its size then.
    explicit GUIIconVS(Sprite* spParent, bool bBuild = BuildAtOnce, quint32 nIdFormat = StyleGUIText::STD)
        : GUIElement(spParent, bBuild),
          _nIdFormat(nIdFormat)
    {}

protected:
    void init() override { _width = _height = 27; }
    void build() override;

private:
    quint32 _nIdFormat;
};
