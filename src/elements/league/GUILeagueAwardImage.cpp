#include "elements/league/GUILeagueAwardImage.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIImage.h"
#include "core/util/UtilsColor.h"
#include "elements/trophy/GUITrophy.h"
#include "game/records/DataCareer.h"

void GUILeagueAwardImage::build()
{
    constexpr double Margin = 10, Lower = 4, AwardShare = 0.7, BandShare = 0.33, BandAlpha = 0.8;
    if (_style->bHasOutline)
        drawOutline();
    const Ref<KQSprite> content = SpritePool::getSprite(getContent());
    const Ref<Shape> mask = ShapePool::getShape(getContent());
    Pen(mask).drawRoundRect(0, 0, _width, _height, _style->roundingMask, 0x000000);
    content->mask(mask);

    if (_style->bHasAdditionalWhiteBG)
        Pen(ShapePool::getShape(content)).drawRect(0, 0, _width, _height, {0xFFFFFF, _style->nAlphaWhiteBackground});
    const auto background = make<GUIImage>(content);
    background->styleGUIImage()->nTimeFadeIn = 0;
    background->setSize(_width, _height);
    background->alpha(_style->nAlphaImageBackground);
    background->loadImage(u"images/bg_reward.swf"_s);

    if (_style->bHasGreyOverlay) {
        _shGreyOverlay = ShapePool::getShape(content);
        const double nBand = _height * BandShare;
        Pen(_shGreyOverlay).drawRect(0, _height - nBand, _width, nBand, {UtilsColor::COLOR_GRAY_LIGHT, BandAlpha});
    }
    if (_style->bHasAwardImage) {
        _imgAward = make<GUIImage>(content);
        _imgAward->styleGUIImage()->nTimeFadeIn = 0;
        _imgAward->styleGUIImage()->bImageCentered = true;
        _imgAward->setSize(_width - 2 * Margin, _height * AwardShare);
        _imgAward->move(Margin, (_height - _imgAward->height()) / 2 + Lower);
    }
    if (_style->bHasAwardTrophy) {
        _trophyAward = make<GUITrophy>(content);
        _trophyAward->mouseEnabled(false);
        _trophyAward->mouseChildren(false);
        _trophyAward->setSize(_width - 2 * Margin, _height - 2 * Margin);
        _trophyAward->move(Margin, Margin + Lower);
    }
}

void GUILeagueAwardImage::drawOutline()
{
    const LineStyleDescriptor& line = _style->lineDescriptorOutline;
    const double nThickness = line.nThickness;
    Pen(ShapePool::getShape(getContent()))
        .drawRoundRect(-nThickness, -nThickness, _width + 2 * nThickness, _height + 2 * nThickness,
                       _style->roundingMask, {line.nColor, line.nAlpha});
}

void GUILeagueAwardImage::setAwardImageToLoad(const QString& sImage)
{
    // Only a null path hides the picture; an empty one would leave it.
    _imgAward->loadImage(sImage.isEmpty() ? QString() : sImage);
}

void GUILeagueAwardImage::setTrophyToLoad(const Ref<Data_trophy_item>& item, bool bWithReset)
{
    if (_trophyAward)
        _trophyAward->setTrophyItem(item, bWithReset);
}

Ref<Data_trophy_item> GUILeagueAwardImage::getTrophyLoaded() const
{
    return _trophyAward ? _trophyAward->dataTrophyItem() : nullptr;
}
