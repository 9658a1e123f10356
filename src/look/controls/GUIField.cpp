#include "look/controls/GUIField.h"

#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "core/util/ColorUtils.h"
#include "core/util/Conversion.h"
#include "game/records/DataFormation.h"
#include "runtime/text/TextLine.h"

namespace {

constexpr int Zones = 9, Players = 11;

// Finds a zone on the pitch. Zones are counted in rows, from the bottom left.
struct Zone {
    explicit Zone(int nZone) : nColumn(nZone % 3), nRow(2 - nZone / 3) {}

    int nColumn;
    // The row of the zone, counted from the top.
    int nRow;
};

} // namespace

void GUIField::build()
{
    constexpr double FadeIn = 0.5, LinesAlpha = 0.56;
    const StyleGUIField& style = *_styleGUIField;
    _spPitch = SpritePool::getSprite(this);
    _spPitch->cacheAsBitmap(true);
    _imgGround = makeLayer(style.sFieldImage);
    _spStrengthConditions = SpritePool::getSprite(_spPitch);
    _spStrengthConditions->visible(false);
    _imgFieldLines = makeLayer(style.sLineImage, FadeIn);
    _imgFieldLines->alpha(LinesAlpha);
    _imgQuadrantLines = makeLayer(style.sQuadrantLinesImage, FadeIn);
    _imgOffsideTrapLine = makeLayer(style.sOffsideTrapImage);
    _imgOffsideTrapLine->hide();
    _imgTacticsMarking = makeLayer({});
    _spPositions = SpritePool::getSprite(this);
}

Ref<GUIImage> GUIField::makeLayer(const QString& sImage, double nTimeFadeIn)
{
    const auto layer = make<GUIImage>(_spPitch);
    layer->styleGUIImage()->bImageCentered = true;
    layer->styleGUIImage()->nTimeFadeIn = nTimeFadeIn;
    layer->setSize(_width, _height);
    layer->loadImage(sImage);
    return layer;
}

void GUIField::buildFormationUnknown()
{
    _txtFormationUnknown = makeText(this, {}, whiteText().bold().pixels(int(_height / 2)).center());
    _txtFormationUnknown->alpha(0.5);
    _txtFormationUnknown->setSize(_width / 2, _height / 2);
    _txtFormationUnknown->setText(u"?"_s);
    _txtFormationUnknown->move(_width / 4, (_height - _txtFormationUnknown->textHeight()) / 2);
    childIndex(_txtFormationUnknown, childIndex(_spPositions.get()) + 1);
}

double GUIField::translatePositionX(double xPos) const
{
    const double nPadding = _width * _styleGUIField->nPaddingFactor;
    return nPadding + xPos / SEGMENTS_X * (_width - 2 * nPadding);
}

double GUIField::translatePositionY(double yPos) const
{
    const double nPadding = _height * _styleGUIField->nPaddingFactor;
    return _height - nPadding - yPos / SEGMENTS_Y * (_height - 2 * nPadding);
}

void GUIField::setFormationDots(const Data* dataFormation)
{
    const double nSize = FORMATION_DOT_SIZE;
    for (int i = 1; i <= Players; ++i) {
        const auto dot = make<GUIImage>(_spPositions);
        dot->styleGUIImage()->nTimeFadeIn = 0;
        dot->setSize(nSize, nSize);
        dot->move(translatePositionX(dataFormation->get(u"pos%1_x"_s.arg(i)).toNumber()) - nSize / 2,
                  translatePositionY(dataFormation->get(u"pos%1_y"_s.arg(i)).toNumber()) - nSize / 2);
        dot->loadImage(u"field/playfield_formation_dot.swf"_s);
    }
    _spPositions->filters({_styleGUIField->dropShadowFilterDots});
}

void GUIField::setTacticsMarking(const QString& sImage, std::optional<Rgb> nTintColor)
{
    _imgTacticsMarking->bIsVisible(!sImage.isEmpty());
    if (sImage.isEmpty())
        return;
    _imgTacticsMarking->styleGUIImage()->nTintColor = nTintColor.value_or(_styleGUIField->nTintColorTacticsMarking);
    _imgTacticsMarking->loadImage(sImage);
    _imgTacticsMarking->tintImage();
}

void GUIField::changeLineImage(const QString& sImage) { _imgFieldLines->loadImage(sImage); }
void GUIField::showOffsideTrapLine(bool bShow) { _imgOffsideTrapLine->bIsVisible(bShow); }
void GUIField::showPlayers(bool bShow) { _spPositions->visible(bShow); }

void GUIField::setFormationUnknown(bool bUnknown)
{
    // Few fields need the text, and a font of its size takes a while to load.
    if (bUnknown && !_txtFormationUnknown)
        buildFormationUnknown();
    if (_txtFormationUnknown)
        _txtFormationUnknown->bIsVisible(bUnknown);
}

void GUIField::shopFieldHighlight(bool bShow)
{
    constexpr int Brighter = 50;
    _imgGround->filters(bShow ? std::vector<Filter>{ColorUtils::getColorMatrixFilter(0, 0, Brighter, 0)}
                              : std::vector<Filter>());
}

void GUIField::buildInfluences()
{
    // How far the texts of the top, middle and bottom row are moved down, or up if below 0. In most formations they lie
    // between the rows of jerseys then. Only in the keeper's zone there is no room: its text lies on jerseys, but not
    // on the ratings below these.
    constexpr std::array Relocated = {-16, -30, 17};
    constexpr int AboveKeeper = -27;
    const double nColumn = _width / 3, nRow = _height / 3;
    _spInfluences = SpritePool::getSprite(this);
    if (Settings::FILTER_ON())
        _spInfluences->filters({GlowFilter{
            .color = 0x000000, .alpha = 1, .blurX = nColumn / 20, .blurY = nColumn / 20, .strength = 2, .quality = 2}});
    for (int i = 0; i < Zones; ++i) {
        const Zone zone(i);
        const auto text = makeText(_spInfluences, {0, 0, nColumn, nRow},
                                   whiteText().bold().vAlign(GUI_Enum_Alignment::MIDDLE).center());
        const bool bHasKeeper = zone.nRow == 2 && zone.nColumn == 1;
        const int nRelocated = bHasKeeper ? AboveKeeper : Relocated[std::size_t(zone.nRow)];
        const int nMoved = _styleGUIField->bRelocateStrengthText ? nRelocated : 0;
        text->move(zone.nColumn * nColumn, zone.nRow * nRow + nMoved, Rounded);
        _vectInfluenceText.push_back(text);
    }
}

void GUIField::setInfluence(int nZone, const QString& sText, double nDivisor)
{
    if (!_spInfluences)
        buildInfluences();
    if (nZone >= Zones)
        return;
    const Ref<GUIText>& text = _vectInfluenceText[std::size_t(nZone)];
    text->setText(sText);
    text->fitTextSize(int(_width / 3 / nDivisor));
}

void GUIField::showFigures(bool bShow)
{
    constexpr double Side = 3, Round = 3;
    if (!_spInfluences)
        return;
    _spInfluences->visible(bShow);
    // Each figure gets a dark plate, so that it can be read above a jersey.
    Pen pen(_spInfluences);
    pen.clear();
    for (const Ref<GUIText>& text : _vectInfluenceText) {
        const Node* line = text->getTextLineByIndex(0);
        if (!line)
            continue;
        const QRectF plate = line->bounds(_spInfluences).adjusted(-Side, 0, Side, 0);
        pen.drawRoundRect(plate.x(), plate.y(), plate.width(), plate.height(), Rounding(Round, Round, Round, Round),
                          {0x000000, 0.5});
    }
}

void GUIField::showInfluences(bool bShow, const QList<double>& arrInfluences)
{
    // The more a zone gains, the smaller is the divisor, and the larger the text.
    const auto divisor = [](double nValue) {
        return nValue <= -5 ? 4.8 : nValue <= 0 ? 4.4 : nValue < 10 ? 4 : nValue < 25 ? 3.6 : 3.2;
    };
    bShow = bShow && !arrInfluences.isEmpty();
    for (int i = 0; bShow && i < arrInfluences.size(); ++i)
        setInfluence(i, Conversion::numToPercentage(arrInfluences[i], 1), divisor(arrInfluences[i]));
    showFigures(bShow);
}

void GUIField::showInfluences(bool bShow, const QStringList& arrInfluences)
{
    constexpr double Divisor = 3.6;
    bShow = bShow && !arrInfluences.isEmpty();
    for (int i = 0; bShow && i < arrInfluences.size(); ++i)
        setInfluence(i, arrInfluences[i], Divisor);
    showFigures(bShow);
}

void GUIField::showInfluenceColors(bool bShow, const QList<int>& arrInfluences)
{
    _spStrengthConditions->visible(bShow);
    if (!bShow)
        return;
    // The zones lie within the touch lines. The middle is wider than the wings.
    const int nWidth = int(0.915 * _width), nHeight = int(0.94 * _height);
    const int nLeft = int((_width - nWidth) / 2), nTop = int((_height - nHeight) / 2);
    const int nWing = int(0.285 * nWidth), nMiddle = int(0.4425 * nWidth), nRow = nHeight / 3;
    const std::array aX = {nLeft, nLeft + nWing, nLeft + nWing + nMiddle};
    Pen pen(_spStrengthConditions);
    pen.clear();
    for (int i = 0; i < std::min(Zones, int(arrInfluences.size())); ++i) {
        const Zone zone(i);
        const auto nColor = std::size_t(arrInfluences[i]);
        if (nColor < STRENGTH_CONDITION_COLORS.size())
            pen.drawRect(aX[std::size_t(zone.nColumn)], nTop + zone.nRow * nRow, zone.nColumn == 1 ? nMiddle : nWing,
                         nRow, {STRENGTH_CONDITION_COLORS[nColor], 0.6});
    }
}
