#include "frame/loginReward/GUIDailyLoginDataVizElement.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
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

    _txtValue = makeText(panel->getContainer(), {0, nUpper, _width, Strip}, greyBoldText().large().center());
}

void GUIDailyLoginDataVizElement::setData(const QString& sPicture, double nValue, bool bEnabled)
{
    constexpr double Dimmed = 0.5;
    _picture->loadImage(sPicture);
    // On purpose without the player's separators: the four tiles show points and cards as well as money.
    _txtValue->setText(QString::number(qint64(nValue)));
    alpha(bEnabled ? 1 : Dimmed);
    if (bEnabled)
        _picture->filters({});
    else
        _picture->filters({ColorUtils::getBlackAndWhiteFilter()});
}
