#include "core/ui/container/slideShow/GUISlideShowDot.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"

void GUISlideShowDot::init()
{
    GUIButtonBehavior::init();
    StyleGUIButtonBehavior& style = *styleGUIButtonBehavior();
    // A dot looks the same under the finger.
    style.colorTransformHighlight = style.colorTransformPressed = style.colorTransformRollOver = {};
}

void GUISlideShowDot::build()
{
    constexpr double HighlightRadius = 0.3, TapWidth = 22, TapHeight = 25;
    GUIButtonBehavior::build();
    Pen pen(getContent());
    // Draws an invisible area that takes the taps, as wide as a finger needs and the neighbours allow.
    pen.drawRect((_width - TapWidth) / 2, (_height - TapHeight) / 2, TapWidth, TapHeight, {0x000000, 0});
    if (_styleGUISlideShowDot->bUseIcon)
        return;
    const double r = _width / 2;
    pen.drawCircle(r, r, r, _styleGUISlideShowDot->nColorBackground);
    pen.drawCircle(r, r, r, _styleGUISlideShowDot->colorGradientDescrBackground);
    _shHighlight = ShapePool::getShape(getContent());
    Pen(_shHighlight).drawCircle(r, r, HighlightRadius * _width, _styleGUISlideShowDot->colorGradientDescrHighlight);
    _shHighlight->visible(false);
}

void GUISlideShowDot::addIcon(const QString& sIconUrl)
{
    _imgIcon = make<GUIImage>(getContent());
    _imgIcon->styleGUIImage()->bImageCentered = true;
    _imgIcon->styleGUIImage()->tint(_styleGUISlideShowDot->nColorIconSelectable);
    _imgIcon->styleGUIImage()->nTimeFadeIn = 0;
    // The picture is larger than the dot by one point on each side.
    _imgIcon->setSize(_width + 2, _height + 2);
    _imgIcon->move(-1, -1);
    _imgIcon->loadImage(sIconUrl);
    if (Settings::FILTER_ON())
        _imgIcon->filters({_styleGUISlideShowDot->dropShadowFilterIcon});
}

void GUISlideShowDot::select(bool bSelect)
{
    if (_shHighlight)
        _shHighlight->visible(bSelect);
    if (_imgIcon) {
        _imgIcon->styleGUIImage()->nTintColor =
            bSelect ? _styleGUISlideShowDot->nColorIconSelected : _styleGUISlideShowDot->nColorIconSelectable;
        _imgIcon->tintImage();
    }
}
