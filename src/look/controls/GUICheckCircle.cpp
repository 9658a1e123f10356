#include "look/controls/GUICheckCircle.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/GUIImage.h"

void GUICheckCircle::init()
{
    GUIElement::init();
    _width = _height = 2 * _styleGUICheckCircle->nIconRadius;
}

void GUICheckCircle::build()
{
    _imgEnabled = addIcon(_styleGUICheckCircle->sIconEnabled, UtilsColor::COLOR_KQ_GREEN);
    _imgDisabled = addIcon(_styleGUICheckCircle->sIconDisabled, UtilsColor::COLOR_RED);
    changeIconState(false);
}

Ref<GUIImage> GUICheckCircle::addIcon(const QString& sIcon, Rgb nColor)
{
    const auto image = make<GUIImage>(this);
    image->styleGUIImage()->bImageCentered = true;
    image->styleGUIImage()->tint(nColor);
    image->move(_styleGUICheckCircle->nIconMargin, _styleGUICheckCircle->nIconMargin);
    image->setSize(ICON_SIZE, ICON_SIZE);
    image->loadImage(sIcon);
    return image;
}

void GUICheckCircle::changeIconState(bool bShowEnabled)
{
    const StyleGUICheckCircle& style = *_styleGUICheckCircle;
    const double nRadius = style.nIconRadius;
    _bIconState = bShowEnabled;
    Pen pen(this);
    pen.clear();
    pen.lineStyle(StyleGUICheckCircle::nOutlineThickness,
                  bShowEnabled ? style.nColorIconEnabled : style.nColorIconDisabled);
    pen.drawCircle(nRadius, nRadius, nRadius);
    _imgEnabled->bIsVisible(bShowEnabled);
    _imgDisabled->bIsVisible(!bShowEnabled);
    show();
}
