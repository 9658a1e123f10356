#include "look/controls/GUIImageLabelTile.h"

#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUIText.h"

void GUIImageLabelTile::init()
{
    GUITile::init();
    StyleGUIText& style = *_styleGUIImageLabelTile->styleGUIText;
    style.sAlign = GUI_Enum_Alignment::CENTER;
    style.bBold = true;
    style.nIdFormat = StyleGUIText::STD_S;
    style.nColor = 0x575757;
}

void GUIImageLabelTile::build()
{
    constexpr double BelowLabel = 8, BesideLabel = 4;
    GUITile::build();
    _txtLabel = make<GUIText>(getContent());
    _txtLabel->styleGUIText(_styleGUIImageLabelTile->styleGUIText);
    _txtLabel->setSize(_width - 2 * BesideLabel);
    _txtLabel->move(BesideLabel, _height - _txtLabel->textHeight() - BelowLabel);
    // The bar with the padlock takes the label's place.
    styleGUITile()->nLockedBarHeight = _txtLabel->textHeight() + 2 * BelowLabel;

    const double nSide = _styleGUIImageLabelTile->nImageRatio * std::min(_width, _height);
    _spImageContainer = SpritePool::getSprite(getContent());
    _spImageContainer->x((_width - nSide) / 2);
    _spImageContainer->y((_txtLabel->y() - nSide) / 2);
    _image = make<GUIImage>(_spImageContainer);
    _image->styleGUIImage()->bImageCentered = true;
    _image->styleGUIImage()->nTimeFadeIn = 0;
    _image->setSize(nSide, nSide);
}

void GUIImageLabelTile::setData(const QString& sImageSource, const QString& sLabel, const Ref<Data>& data)
{
    if (!sImageSource.isEmpty())
        _image->loadImage(sImageSource);
    _txtLabel->setText(sLabel);
    _txtLabel->fitTextSize(StyleGUIText::getTextSize(_txtLabel->styleGUIText()->nIdFormat));
    _data = data;
}

void GUIImageLabelTile::setState(const QString& sState)
{
    if (sState == this->sState())
        return;
    GUITile::setState(sState);
    updateImageTint();
}

void GUIImageLabelTile::updateImageTint()
{
    const StyleGUIImageLabelTile& style = *_styleGUIImageLabelTile;
    const bool bSelected = sState() == SELECTED;
    if (!style.bIsBlackAndWhite || (!bSelected && sState() != SELECTABLE))
        return;
    _image->styleGUIImage()->nTintColor = bSelected ? style.nTintColorWhite : style.nTintColorBlack;
    _image->tintImage();
    _spImageContainer->filters(bSelected ? style.aFiltersWhiteImage : std::vector<Filter>());
}

void GUIImageLabelTile::setLocked(bool bLock, const QString& sLockText)
{
    GUITile::setLocked(bLock, sLockText);
    // The bar covers the label. Only where a derived tile has it further up, it stays visible.
    _txtLabel->bIsVisible(!bLock || _txtLabel->y() < lockedBar()->y());
}
