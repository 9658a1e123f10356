#include "views/club/screens/finances/GUIFinancesEntry.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"

void GUIFinancesEntry::build()
{
    GUI_KQ_Content::build();
    select(false);
    const auto layer = make<GUIClickLayer>(getContent());
    layer->setSize(_width, _height);
    layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIFinancesEntry::onTap});
}

void GUIFinancesEntry::select(bool bSelect)
{
    using Look = StyleGUI_KQ_Content;
    Look& look = *styleGUI_KQ_Content();
    look.colorGradDescrBG = bSelect ? Look::colorGradienBGSelected() : Look::colorGradDescrLightDark();
    look.lineStyleDescrOutline =
        bSelect ? LineStyleDescriptor{3, UtilsColor::COLOR_SELECTION_MARK} : Look().lineStyleDescrOutline;
    redrawBackground();
}

Ref<GUIText> GUIFinancesEntry::addText(double y, const QString& sText, bool bBold, bool bIsRight)
{
    constexpr double Margin = 14, LeftShare = 0.62;
    const double wLeft = std::round(LeftShare * (_width - 2 * Margin));
    const auto text = makeText(
        getContainer(), {bIsRight ? Margin + wLeft : Margin, y, bIsRight ? _width - 2 * Margin - wLeft : wLeft},
        greyText().bold(bBold).align(bIsRight ? GUI_Enum_Alignment::RIGHT : GUI_Enum_Alignment::LEFT));
    text->setText(sText);
    return text;
}

void GUIFinancesEntry::onTap() { dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this)); }
