#pragma once

#include "core/ui/popup/GUIPopUp.h"

// Returns the style of a question that is answered by yes or no: where the question is whether to cancel something, a button
// "CANCEL" could mean either.
inline Ref<StyleGUIPopUp> yesOrNo()
{
    const auto style = make<StyleGUIPopUp>();
    style->sButtonPosLabelKey = u"label_yes_caps"_s;
    style->sButtonNegLabelKey = u"label_no_caps"_s;
    return style;
}
