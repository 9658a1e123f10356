/*
 * Builds a panel from a background, an optional title bar and a container for content. build()
 * decides once, by the style, whether there is a title bar, and _spTitle stays null without one.
 * Resizing and new titles clear the drawings and make them again, but keep the elements.
 */
#include "core/ui/container/GUIContainer.h"

#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/text/GUIText.h"
#include "core/util/UtilsColor.h"
#include "runtime/text/Language.h"

void GUIContainer::init()
{
    _styleGUIContainer->styleGUITextTitle->nColor = UtilsColor::COLOR_WHITE;
    _styleGUIContainer->styleGUITextTitle->nIdFormat = StyleGUIText::STD_L;
}

void GUIContainer::build()
{
    _shBG = ShapePool::getShape(getContent());
    if (_styleGUIContainer->bHasTitleBar)
        buildTitle();
    _spContainer = SpritePool::getSprite(getContent());
    // With a title bar 40 high the content starts at 40; without one it starts at 0.
    if (_spTitle)
        _spContainer->y(_styleGUIContainer->nHeightTitleBar);
    drawBackground();
}

void GUIContainer::buildTitle()
{
    const StyleGUIContainer& style = *_styleGUIContainer;
    // Keeps the title clear of the round corners.
    const double nLeft = std::max<double>(Style::MARGIN_STD(), style.rounding.nTL / 2);
    const double nRight = std::max<double>(Style::MARGIN_S(), style.rounding.nTR / 2);
    _spTitle = SpritePool::getSprite(getContent());
    _txtTitle = make<GUIText>(_spTitle);
    _txtTitle->styleGUIText(style.styleGUITextTitle);
    _txtTitle->styleGUIText()->bBold = true;
    _txtTitle->setSize(_width - nLeft - nRight);
    // The height comes from the bar and the text format, not from the text, which is still empty
    // here.
    _txtTitle->move(nLeft, GUIText::calcTextCenteredY(style.nHeightTitleBar, style.styleGUITextTitle->nIdFormat));
    drawTitleBar(_spTitle);
}

void GUIContainer::doResize()
{
    redrawContainerBG();
    if (_spTitle)
        redrawTitleBar();
}

void GUIContainer::redrawContainerBG()
{
    // Without clearing, the old background would remain under the new one.
    _shBG->graphics().clear();
    drawBackground();
}

void GUIContainer::redrawTitleBar()
{
    _spTitle->graphics().clear();
    drawTitleBar(_spTitle);
}

void GUIContainer::setTitle(const QString& sTitle)
{
    // A null string keeps the present title, while an empty one that isn't null replaces it. Past
    // this point a title bar is required.
    if (sTitle.isNull())
        return;
    _txtTitle->setText(Language::capitals(sTitle));
    // Has to follow setText(), as it fits the text that is set.
    _txtTitle->fitIntoLine();
    redrawTitleBar();
}

void GUIContainer::setLocaTitle(const QString& sLocaId, const Value& oReplace)
{
    _txtTitle->setLocaText(sLocaId, oReplace);
    redrawTitleBar();
}
