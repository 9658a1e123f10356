/*
 * Builds a tile from a pitch, a name, a dotted rule and a value bar, and disables it if the tactic
 * is trained too little. build() makes the parts in turn and ends with layOut(), which needs all
 * of them: it measures the label and the pitch, and places the rest from that. The update
 * functions only fill parts that build() has made, so they must come after it.
 */
#include "look/controls/GUITacticTile.h"

#include "core/debugging/GUIDebugOutput.h"
#include "core/drawing/Pen.h"
#include "core/pools/SpritePool.h"
#include "core/ui/text/GUIText.h"
#include "look/controls/GUIField.h"
#include "look/controls/GUI_KQ_ValueBar.h"

void GUITacticTile::init()
{
    GUIImageLabelTile::init();
    StyleGUIText& style = *styleGUIImageLabelTile()->styleGUIText;
    style.sAlign = GUI_Enum_Alignment::LEFT;
    style.nIdFormat = StyleGUIText::STD_L;
    style.nColor = UtilsColor::COLOR_TEXT_DARKGREY_BOLD;
}

void GUITacticTile::build()
{
    GUIImageLabelTile::build();
    buildField();
    _spDottedLine = SpritePool::getSprite(getContent());
    buildValueBar();
    layOut();
}

// The height is the tile's less 12, but at most 90, and the width keeps the ratio of 66 to 90. A
// tile 80 high gets a pitch 68 high and about 49.9 wide. layOut() reckons with this size, so an
// overriding buildField() has to use it too.
QSizeF GUITacticTile::fieldSize() const
{
    constexpr double AboveAndBelow = 12, Highest = 90, Ratio = 66 / Highest;
    const double nHeight = std::min(_height - AboveAndBelow, Highest);
    return {nHeight * Ratio, nHeight};
}

void GUITacticTile::buildField()
{
    _field = make<GUIField>(getImageContainer());
    _field->setSize(fieldSize().width(), fieldSize().height());
}

void GUITacticTile::buildValueBar()
{
    _valueBar = make<GUI_KQ_ValueBar>(getContent());
    _valueBar->styleGUIValueBar()->bShowPercentLabel = true;
    _valueBar->styleGUIValueBar()->bShowRatioLine = true;
    StyleGUI_KQ_ValueBar& style = *_valueBar->styleGUI_KQ_ValueBar();
    // The limit is copied here. A later change of nRatioLimit would shift the test in
    // updateDevelopment(), but not this point between red and green.
    style.aCueValuePoints = {_valueBar->styleGUIValueBar()->nRatioLimit, 1};
    style.vectValueBarGradientColorsKQ = {ValueBands::gradient(ValueBands::RED_LIGHT, ValueBands::RED_DARK),
                                          ValueBands::gradient(ValueBands::GREEN_LIGHT, ValueBands::GREEN_DARK)};
    _valueBar->hide();
}

void GUITacticTile::layOut()
{
    constexpr double RuleToEdge = 24;
    const StyleGUITacticTile& style = *_styleGUITacticTile;
    const double nText = txtLabel()->textHeight();
    const QSizeF field = fieldSize();
    QPointF headline, pitch, bar;
    // nRule is the y of the dotted line below the name.
    double nRule = 0, nHeadlineToEdge = 0, nBarToEdge = 0;
    if (style.sHeadlinePosition == GUI_Enum_Alignment::TOP) {
        headline = {16, 20};
        nHeadlineToEdge = 16;
        // With a text height of 20 the rule is at y 52 and the pitch at 56, level with the bar.
        nRule = headline.y() + nText + 12;
        pitch = {16, headline.y() + nText + 16};
        bar = {pitch.x() + field.width() + style.nValueBarMarginTop, pitch.y()};
        nBarToEdge = 48;
    } else if (style.sHeadlinePosition == GUI_Enum_Alignment::RIGHT) {
        // In a tile 80 high the pitch starts at y 6 and the name at 14. With a text height of 20
        // the rule is at 42 and the bar, by the default margin, at 54.
        pitch = {8, (_height - field.height()) / 2};
        headline = {pitch.x() + field.width() + 12, pitch.y() + 8};
        nHeadlineToEdge = 12;
        nRule = headline.y() + nText + 8;
        bar = {headline.x(), headline.y() + nText + style.nValueBarMarginRight};
        nBarToEdge = 60;
    } else {
        return GUIDebugOutput::addOutput(u"headline placement for marking tile not defined: "_s +
                                         style.sHeadlinePosition);
    }
    txtLabel()->move(headline.x(), headline.y());
    txtLabel()->setSize(_width - headline.x() - nHeadlineToEdge);
    getImageContainer()->x(pitch.x());
    getImageContainer()->y(pitch.y());
    _valueBar->move(bar.x(), bar.y());
    _valueBar->setSize(_width - bar.x() - nBarToEdge);
    Pen pen(_spDottedLine);
    pen.lineStyle(1, 0x000000, 1, LineCaps::None, LineJoints::Round, Pen::PixelHinting);
    pen.drawDottedLine(headline.x(), nRule, _width - RuleToEdge, nRule);
}

void GUITacticTile::updateDevelopment(double nDevelopment)
{
    constexpr double Faded = 0.5;
    // Kept even if it is NaN, so that nDevelopment() returns what was given last. The bar then
    // stays as it is.
    _nDevelopment = nDevelopment;
    // The bar is not built if layOut() found no place for the name.
    if (std::isnan(nDevelopment) || !_valueBar->bIsBuilt())
        return;
    _valueBar->setValue(nDevelopment);
    _valueBar->show();
    const StyleGUIValueBar& bar = *_valueBar->styleGUIValueBar();
    if (_styleGUITacticTile->bDisabledOnLowDevValue &&
        nDevelopment / (bar.nMaxValue - bar.nMinValue) < bar.nRatioLimit) {
        disable(_styleGUITacticTile->sTooltipText);
        getContent()->alpha(Faded);
    }
}

void GUITacticTile::updateLabel(const QString& sKey)
{
    txtLabel()->setLocaText(sKey);
    // The size comes from the style's format and not from the label, so that fitting a former,
    // longer name has no effect on this one.
    txtLabel()->fitTextSize(StyleGUIText::getTextSize(txtLabel()->styleGUIText()->nIdFormat));
}

void GUITacticTile::updateTacticImage(const QString& sImage) { _field->setTacticsMarking(sImage); }
