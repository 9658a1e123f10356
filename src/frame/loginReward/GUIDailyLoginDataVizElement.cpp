#include "frame/loginReward/GUIDailyLoginDataVizElement.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"
#include "look/panels/GUI_KQ_Content.h"

void GUIDailyLoginDataVizElement::build()
{
    constexpr double Strip = 32, Margin = 12;
    const double nUpper = _height - Strip, nSide = std::min(_width, nUpper) - 2 * Margin;
    const auto panel = make<GUI_KQ_Content>(getContent());
    panel->setSize(_width, _height);
    Pen(panel->getContainer()).drawRect(0, nUpper, _width, Strip, UtilsColor::COLOR_WHITE);

    _picture = make<GUIImage>(panel->getContainer());
    _picture->styleGUIImage()->bImageCentered = true;
    _picture->setSize(nSide, nSide);
    _picture->move((_width - nSide) / 2, (nUpper - nSide) / 2);

    _txtValue = make<GUIText>(panel->getContainer());
    _txtValue->styleGUIText()->nIdFormat = StyleGUIText::STD_L;
    _txtValue->styleGUIText()->bBold = true;
    _txtValue->styleGUIText()->nColor = UtilsColor::COLOR_TEXT_DARKGREY_BOLD;
    _txtValue->styleGUIText()->sAlign = GUI_Enum_Alignment::CENTER;
    _txtValue->setSize(_width);
    _txtValue->move(0, nUpper + GUIText::calcTextCenteredY(Strip, StyleGUIText::STD_L));
}

void GUIDailyLoginDataVizElement::setData(const QString& sPicture, int nValue, bool bEnabled)
{
    constexpr double Dimmed = 0.5;
    _picture->loadImage(sPicture);
    _txtValue->setText(QString::number(nValue));
    alpha(bEnabled ? 1 : Dimmed);
    if (bEnabled)
        _picture->filters({});
    else
        _picture->filters({ColorUtils::getBlackAndWhiteFilter()});
}
