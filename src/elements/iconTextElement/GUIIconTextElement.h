#pragma once

#include "core/types/GUI_Enum_Alignment.h"
#include "core/ui/elements/GUIElement.h"
#include "core/util/UtilsColor.h"

#include <optional>

class GUITextExtended;

class StyleIconTextElement : public Object {
public:
    // The colour of the icon, and of a label without a colour of its own.
    Rgb nElementColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    quint32 nIconSize = 20;
    quint32 nLabelSize = 12;
    bool bBoldLabel = true;
    QString sAlign = GUI_Enum_Alignment::CENTER;
    // Aligns the text to the "start", to the "end", or else to the middle.
    QString sVAlign = u"start"_s;
};

// An icon with a value on its right, in one line:
//
//     _strength->setSize(60, 20);
//     _strength->setData(u"icons/strength_best11.swf"_s, u" 74"_s);
class GUIIconTextElement : public GUIElement {
public:
    using GUIElement::GUIElement;

    // Shows the icon and the label. The icon stands lower by nIconOffset.
    void setData(const QString& sIcon, const QString& sLabel = {}, double nIconOffset = 0,
                 std::optional<Rgb> nLabelColor = std::nullopt);

    const Ref<StyleIconTextElement>& style() const { return _style; }

protected:
    void build() override;

private:
    Ref<StyleIconTextElement> _style = make<StyleIconTextElement>();
    Ref<GUITextExtended> _txtLine;
};
