#include "views/club/screens/finances/GUIFinancesEntry.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"

#include <numbers>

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
    styleGUI_KQ_Content()->colorGradDescrBG =
        bSelect ? ColorGradientDescriptor{{0xE6F3FA, 0xA9D3E8}, {1, 1}, {0, 255}, std::numbers::pi / 2}
                : StyleGUI_KQ_Content::colorGradDescrLightDark();
    getBGContainer()->filters({});
    if (bSelect)
        getBGContainer()->filters({DropShadowFilter{
            .distance = 3, .angle = 90, .color = 0x000000, .alpha = 0.5, .blurX = 6, .blurY = 6, .quality = 2}});
    redrawBackground();
}

double GUIFinancesEntry::nLeftWidth() const
{
    constexpr double LeftShare = 0.62;
    return std::round(LeftShare * (_width - 2 * nMargin));
}

void GUIFinancesEntry::addHeadline(double y, const QString& sText)
{
    addText({nMargin, y, nLeftWidth()}, greyText().bold().align(GUI_Enum_Alignment::LEFT), sText);
}

void GUIFinancesEntry::addCaption(double y, const QString& sText)
{
    addText({nMargin, y, nLeftWidth()}, greyText().align(GUI_Enum_Alignment::LEFT), sText);
}

Ref<GUIText> GUIFinancesEntry::addValue(double y, const QString& sText)
{
    return addText({nMargin + nLeftWidth(), y, _width - 2 * nMargin - nLeftWidth()}, greyText().right(), sText);
}

Ref<GUIText> GUIFinancesEntry::addText(const TextBox& place, const LabelLook& look, const QString& sText)
{
    const auto text = makeText(getContainer(), place, look);
    text->setText(sText);
    return text;
}

void GUIFinancesEntry::onTap() { dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this)); }
