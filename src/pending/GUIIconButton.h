#pragma once

#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/style/StyleGUIIconButton.h"

// A button with a drawn arrow.
class GUIIconButton : public GUIButton {
public:
    static constexpr Literal ICON_ARROW_LEFT = u"iconArrowLeft";
    static constexpr Literal ICON_ARROW_RIGHT = u"iconArrowRight";

    using GUIButton::GUIButton;

    void setIcon(const QString& sIcon);
    const Ref<StyleGUIIconButton>& styleGUIIconButton() const { return _styleGUIIconButton; }

private:
    Ref<StyleGUIIconButton> _styleGUIIconButton = make<StyleGUIIconButton>();
};
