#include "views/club/screens/finances/GUIFinancesEntry.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"

static constexpr double Margin = 14;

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

double GUIFinancesEntry::nLeftWidth() const
{
    constexpr double LeftShare = 0.62;
    return std::round(LeftShare * (_width - 2 * Margin));
}

void GUIFinancesEntry::addHeadline(double y, const QString& sText)
{
    addText({Margin, y, nLeftWidth()}, greyText().bold().align(GUI_Enum_Alignment::LEFT), sText);
}

void GUIFinancesEntry::addCaption(double y, const QString& sText)
{
    addText({Margin, y, nLeftWidth()}, greyText().align(GUI_Enum_Alignment::LEFT), sText);
}

Ref<GUIText> GUIFinancesEntry::addValue(double y, const QString& sText)
{
    return addText({Margin + nLeftWidth(), y, _width - 2 * Margin - nLeftWidth()}, greyText().right(), sText);
}

Ref<GUIText> GUIFinancesEntry::addText(const TextBox& place, const LabelLook& look, const QString& sText)
{
    const auto text = makeText(getContainer(), place, look);
    text->setText(sText);
    return text;
}

void GUIFinancesEntry::onTap() { dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this)); }
