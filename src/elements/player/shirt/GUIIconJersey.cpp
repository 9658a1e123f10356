#include "elements/player/shirt/GUIIconJersey.h"

#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "elements/LayeredPicture.h"
#include "game/rules/Mapping.h"

namespace {

enum Layer { Ground, Shadow, NumLayers };

} // namespace

void GUIIconJersey::build()
{
    const StyleGUIIconJersey& style = *_styleGUIIconJersey;
    _icon = make<GUIImage>(getContent());
    _icon->styleGUIImage()->bImageCentered = _icon->styleGUIImage()->bImageTinted = true;
    _icon->styleGUIImage()->nTimeFadeIn = 0;
    _icon->setSize(style.nIconWidth, style.nIconHeight);
    _icon->bIsVisible(false);
    _jersey = make<LayeredPicture>(getContent(), NumLayers);
    _jersey->setSize(_width, _height);
    _rim = SpritePool::getSprite(getContent());
    _txtLabel = makeText(_rim, {.w = _width}, whiteText().center());
    placeParts();
    clear();
}

void GUIIconJersey::placeParts()
{
    const StyleGUIIconJersey& style = *_styleGUIIconJersey;
    // The icon stands at the right of the jersey, and reaches above it by this.
    const double nIconAbove = std::floor(style.nIconHeight / 3);
    const double nSide = std::floor(std::min(_height - nIconAbove, _width - style.nIconWidth));
    const double x = std::floor((_width - nSide) / 2), y = std::floor((_height - nSide) / 2);
    // The jersey moves aside for an icon.
    const double nShift = _icon->bIsVisible() ? std::floor(style.nIconWidth / 2) : 0;
    _icon->move(x + nSide - std::floor(style.nIconWidth / 2), y - nIconAbove);
    _jersey->resize(nSide, nSide);
    _jersey->move(x - nShift, y);
    const int nSize = int(nSide / 3);
    _txtLabel->setTextSize(nSize);
    _txtLabel->setSize(nSide);
    _txtLabel->move(x - nShift, y + GUIText::calcTextCenteredYBySize(nSide, nSize));
    _rim->filters({GlowFilter{.color = 0, .alpha = 1, .blurX = nSide / 20, .blurY = nSide / 20, .strength = 6}});
}

void GUIIconJersey::setData(const Player& player)
{
    _jersey->load(Ground, u"jersey/ground_base.swf"_s, Mapping::mapPlayerPositionToPositionColor(player.sPosition));
    _jersey->load(Shadow, u"jersey/ground_shadow.swf"_s);
    _txtLabel->setText(QString::number(player.nTrikotNumber));
    showIcon(_styleGUIIconJersey->bShowIcon ? player.sIcon : QString());
}

void GUIIconJersey::clear()
{
    _jersey->load(Ground, u"jersey/ground_base.swf"_s, _styleGUIIconJersey->nDefaultJerseyColor);
    _jersey->load(Shadow, {});
    _txtLabel->setText();
    showIcon({});
}

void GUIIconJersey::showIcon(const QString& sIcon)
{
    _icon->bIsVisible(!sIcon.isEmpty());
    if (!sIcon.isEmpty()) {
        _icon->styleGUIImage()->nTintColor = _styleGUIIconJersey->nIconColor;
        _icon->loadImage(sIcon);
        // The picture may be there already, in another colour.
        _icon->tintImage();
    }
    placeParts();
}
