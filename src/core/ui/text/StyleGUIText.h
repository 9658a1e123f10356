#pragma once

#include "core/style/Style.h"
#include "core/types/GUI_Enum_Alignment.h"
#include "runtime/base/Object.h"
#include "runtime/display/Filter.h"

struct TextFormat;

// How a text looks. STD and the others are the size classes in which all texts of the game are set.
struct TextLook {
    enum : quint32 { STD, STD_S, STD_XS, STD_L, STD_XL, STD_XXL, STD_XXXL, STD_XXS };

    // The size of the letters in pixels. -1 stands for the size of the class nIdFormat.
    int nSize = -1;
    quint32 nIdFormat = STD;

    bool bBold = false;
    Rgb nColor = Style::TEXT_COLOR();
    double nAlpha = 1;
    // Whether the text moves or grows while it is shown, so that its letters must keep their shapes.
    bool bAnimated = false;

    // Whether the text may have several lines; else only the first one is shown, cut at the element's width. A text
    // with line breaks of its own sets this to true, and it stays so for the texts that follow.
    bool bIsMultiline = false;
    // The greatest number of lines; 0 is no limit.
    int nMaxLines = 0;
    int nLineSpacing = 2;
    // The alignment: "center", "right", or else left. The vertical one below is "middle", "bottom", or else top.
    QString sAlign = GUI_Enum_Alignment::AUTO;
    QString sVAlign = GUI_Enum_Alignment::AUTO;

    bool bMouseEnabled = false;
    // Whether the text casts a shadow, which is drawn only while the player has filters on.
    bool bEnableDropShadow = false;
    DropShadowFilter dropShadow = {
        .distance = 1, .angle = 45, .color = 0, .alpha = 0.3, .blurX = 3, .blurY = 3, .strength = 1, .quality = 2};
};

// The look of a text as a record, which inner elements share with the element that they are in.
class StyleGUIText : public Object, public TextLook {
public:
    // Returns the size of a size class.
    static int getTextSize(quint32 nIdFormat);
    // Sets nSize to the size of the class if it is still -1, and returns it. format() does so too.
    int resolveSize();
    TextFormat format();
    // Returns a copy, for a text that shall differ from the others with this style.
    Ref<StyleGUIText> copy() const;
};
