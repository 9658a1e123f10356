#include "look/controls/GUI_KQ_Stepper.h"

#include "core/ui/text/GUIText.h"
#include "look/controls/GUIIconButton.h"
#include "look/panels/GUIDarkContent.h"

void GUI_KQ_Stepper::init()
{
    constexpr double LabelWidth = 100;
    GUIStepper::init();
    _width = 2 * _nBtnWidth + LabelWidth;
    _height = _nBtnHeight;
    // The dark background is made first, so that it lies below everything else.
    _contDarkBackground = make<GUIDarkContent>(getContent());
}

void GUI_KQ_Stepper::build()
{
    constexpr double Gap = 2;
    GUIStepper::build();

    StyleGUI_KQ_Content& dark = *_contDarkBackground->styleGUI_KQ_Content();
    dark.colorGradDescrBG.aColor = {UtilsColor::COLOR_GRAY_DARK};
    dark.lineStyleDescrOutline.nColor = 0x646464;
    dark.dropShadowInner.reset();
    _contDarkBackground->setSize(_width, _height);

    _contLightBackground = make<GUI_KQ_Content>(_contDarkBackground->getContainer());
    _contLightBackground->styleGUIContent()->rounding.setAll(0);
    _contLightBackground->styleGUI_KQ_Content()->colorGradDescrBG.aColor = {UtilsColor::COLOR_GRAY_LIGHT};
    _contLightBackground->move(_nBtnWidth + Gap, 0);
    _contLightBackground->setSize(_width - 2 * (_nBtnWidth + Gap), _height);

    _txtLabel->setColor(UtilsColor::COLOR_TEXT_DARKGREY_REGULAR);
    moveArrowsOnButtons(Gap);
}

void GUI_KQ_Stepper::moveArrowsOnButtons(double x)
{
    _btnLeft->move(x);
    _btnRight->move(_width - _btnRight->width() - x);
}
