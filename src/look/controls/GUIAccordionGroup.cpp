/*
 * Builds the rows of an accordion and folds them away. A group puts its head straight into its
 * content and its detail rows into one sprite, whose visibility is the open state itself; no
 * second flag has to be kept in step. A tap on the head flips it and raises CHANGE_EVENT, upon
 * which the accordion asks nSectionHeight() and moves what lies below.
 */
#include "look/controls/GUIAccordionGroup.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/text/MakeText.h"

void GUIAccordionRow::setTexts(const QStringList& aTexts, const QList<AccordionColumn>& columns)
{
    constexpr double Gap = 1;
    Pen pen(ShapePool::getShape(getContent()).get());
    double x = 0;
    // The columns decide the number of cells: a missing text leaves its cell empty, and surplus
    // texts are ignored.
    for (int i = 0; i < columns.size(); ++i) {
        const double w = std::round(columns[i].nShare * _width);
        if (_look.nFillAlpha > 0) {
            // Puts black below the translucent fill. Without it the fill would be too light for white letters.
            pen.drawRect(x, 0, w - Gap, _height, 0x000000);
            pen.drawRect(x, 0, w - Gap, _height, {_look.nFill, _look.nFillAlpha});
        }
        const auto text = makeText(getContent(), {.w = w - 2 * _look.nMargin},
                                   colorText(_look.nText)
                                       .size(_look.bBold ? StyleGUIText::STD : StyleGUIText::STD_XS)
                                       .bold(_look.bBold)
                                       .align(columns[i].sAlign));
        text->setText(aTexts.value(i));
        text->fitInto(_height);
        // The height is measured after the fit, so that the text is centred as it is finally
        // shown: a text 16 high in a row of 24 lies at y 4.
        text->move(x + _look.nMargin, (_height - text->textHeight()) / 2, Rounded);
        x += w;
    }
}

void GUIAccordionGroup::build() { _spRows = SpritePool::getSprite(getContent()); }

void GUIAccordionGroup::setRows(const QStringList& aHead, const QList<QStringList>& aRows,
                                const QList<AccordionColumn>& columns)
{
    constexpr GUIAccordionRow::Look Head = {
        .nFill = 0x7CAEC7, .nFillAlpha = 0.8, .nText = UtilsColor::COLOR_WHITE, .bBold = true, .nMargin = 12};
    constexpr GUIAccordionRow::Look Detail = {
        .nFill = 0x5894A7, .nFillAlpha = 0.8, .nText = UtilsColor::COLOR_WHITE, .bBold = false, .nMargin = 24};
    const auto add = [&](KQSprite* parent, double y, double h, const QStringList& aTexts, const auto& look) {
        const auto row = make<GUIAccordionRow>(parent, look);
        // The size comes before the texts, because setTexts() computes cells and grounds from the
        // row's width and height.
        row->setSize(_width, h);
        row->move(0, y);
        row->setTexts(aTexts, columns);
    };
    add(getContent(), 0, HEAD_HEIGHT, aHead, Head);
    _nRows = aRows.size();
    // The rows follow the head without gaps, at y 40, 64, 88 and so on. nSectionHeight() relies on
    // this spacing.
    for (int i = 0; i < _nRows; ++i)
        add(_spRows, HEAD_HEIGHT + i * ROW_HEIGHT, ROW_HEIGHT, aRows[i], Detail);
    _spRows->visible(false);
    // Made after the head so that it lies above it and receives the taps. It covers the head's
    // height alone, so a tap on a detail row does not close the section.
    const auto layer = make<GUIClickLayer>(getContent());
    layer->setSize(_width, HEAD_HEIGHT);
    layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIAccordionGroup::onHead});
}

double GUIAccordionGroup::nSectionHeight() const
{
    constexpr double SpaceBelow = 2;
    // Closed, a section is 40 high; open with three rows, it is 40 + 72 + 2 = 114.
    return HEAD_HEIGHT + (bIsOpen() ? double(_nRows) * ROW_HEIGHT + SpaceBelow : 0);
}

void GUIAccordionGroup::onHead()
{
    // The state flips before the event goes out, since the listener reads the new height at once.
    bIsOpen(!bIsOpen());
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
