/*
 * Keeps the rows in a scroll pane that hangs on a sliding anchor behind a mask. Adding or deleting
 * a row ends in fitToRows(), which sizes the pane and the mask to the rows, while slide() flips
 * the open state and moves the anchor. Both take the anchor's place from yOfPane(), which depends
 * on that state and on the pane's height, so these must be up to date before it is called.
 */
#include "core/ui/controls/comboBox/GUIComboList.h"

#include "core/drawing/Pen.h"
#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/ui/Animate.h"
#include "core/ui/container/GUIBlittedScrollPane.h"

void GUIComboList::build()
{
    _shMaskList = ShapePool::getShape(this);
    _spSlideAnchor = SpritePool::getSprite(this);
    _spSlideAnchor->mask(_shMaskList);
    _spSlideAnchor->visible(false);
    _scrollPane = make<GUIBlittedScrollPane>(_spSlideAnchor);
    const Ref<StyleGUIBlittedScrollPane> style = _scrollPane->styleGUIBlittedScrollPane();
    style->bDrawBackground = true;
    style->lineThickness = 1;
    style->lineColor = 0xD5D5D5;
    style->lineAlpha = 1;
    // The pane starts without height, so the first row makes fitToRows() see a change and draw the
    // mask.
    _scrollPane->setSize(width(), 0);
}

void GUIComboList::addRow(const Value& oData)
{
    const StyleGUIComboList& style = *_styleGUIComboList;
    // Works on a copy, so that the style does not get into the caller's record.
    Value oRecord = oData.copyOfMembers();
    if (style.oElementStyle)
        oRecord.set(u"style"_s, style.oElementStyle);
    const Ref<GUIComboBoxElement> row = style.classElement.make(_scrollPane->getContainer(), oRecord);
    // The number of rows so far is the index of the new one: with rows 30 high, the third goes to
    // y 60.
    row->move(0, double(_vElements.size()) * style.nHeightElement);
    row->setSize(width(), style.nHeightElement);
    row->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIComboList::onRowClicked});
    _vElements.push_back(row);
    fitToRows();
}

void GUIComboList::deleteRow(int nIndex)
{
    getRow(nIndex)->destroy();
    _vElements.erase(_vElements.begin() + nIndex);
    // After the erasure nIndex holds the row that followed, so the loop starts there and closes
    // the gap.
    for (std::size_t i = nIndex; i < _vElements.size(); ++i)
        _vElements[i]->move(0, double(i) * _styleGUIComboList->nHeightElement);
    fitToRows();
}

GUIComboBoxElement* GUIComboList::getRow(int nIndex) const
{
    Precondition::checkBool(nIndex >= 0 && nIndex < int(_vElements.size()), u"Invalid index"_s);
    return _vElements[nIndex];
}

int GUIComboList::getIndexOf(const GUIElement* row) const
{
    const auto found = std::ranges::find(_vElements, row);
    return found == _vElements.end() ? -1 : int(found - _vElements.begin());
}

// Adapts the pane to the number of rows, also while the list is open.
void GUIComboList::fitToRows()
{
    const StyleGUIComboList& style = *_styleGUIComboList;
    // A list that loses its last row counts as closed, since slide() does nothing without rows and
    // could not close it.
    _bIsExpanded = _bIsExpanded && !_vElements.empty();

    // With 5 rows of 30 and at most 3 in view, the pane is 90 high; with a single row it is 30.
    const double nHeight = std::min(int(_vElements.size()), style.nMaxVisibleElements) * style.nHeightElement;
    if (nHeight != _scrollPane->height()) {
        constexpr double Margin = 10;
        _scrollPane->resize(Unset, nHeight);
        Pen mask(_shMaskList);
        mask.clear();
        // For a control 30 high and a pane of 90, the mask reaches from y 30 to 120 downwards, or
        // from -90 to 0 upwards.
        mask.drawRect(-Margin, style.bIsScrolledDown ? height() : -nHeight, width() + 2 * Margin, nHeight, 0);
    }
    if (_bIsExpanded)
        _scrollPane->update();
    // A slide under way aims at a place worked out from the old height, so it is cut short, and
    // the final place and visibility are set at once.
    stopTweens(_spSlideAnchor);
    _spSlideAnchor->y(yOfPane());
    _spSlideAnchor->visible(_bIsExpanded);
}

// Returns the y of the pane. While the list is closed, the pane lies just outside the area that the mask shows.
double GUIComboList::yOfPane() const
{
    const double nHeight = _scrollPane->height();
    // With a control 30 high and a pane of 90, the closed pane lies at -61 and ends at 29, just
    // above the mask; the open one lies at 30.
    if (_styleGUIComboList->bIsScrolledDown)
        return _bIsExpanded ? height() : height() - nHeight - 1;
    return _bIsExpanded ? -nHeight : 1;
}

void GUIComboList::slide()
{
    if (_vElements.empty())
        return;
    // The state flips before the movement, so yOfPane() already gives the goal, and a call during
    // a slide turns it round.
    _bIsExpanded = !_bIsExpanded;
    if (_bIsExpanded) {
        _spSlideAnchor->visible(true);
        _scrollPane->update();
        // A list that opens upwards begins with its last rows, which are next to the control.
        if (!_styleGUIComboList->bIsScrolledDown)
            _scrollPane->scrollVertically(_scrollPane->height() - _scrollPane->getScrollHeight());
    }
    animateOrSet(_spSlideAnchor, _styleGUIComboList->nSpeedSlide, {TweenTo::y(yOfPane())},
                 {.onComplete = {this, &GUIComboList::onSlid}});
}

// A closing pane has to stay visible until its slide is over, so it is hidden only here.
void GUIComboList::onSlid() { _spSlideAnchor->visible(_bIsExpanded); }

void GUIComboList::onRowClicked(const Event& event)
{
    dispatchEvent(ElementEvent(ElementEvent::SELECT_EVENT, as<GUIElement>(event.target())));
    // A listener may have destroyed the list or closed it already; slide() would then open it
    // again.
    if (!bIsDestroyed() && _bIsExpanded)
        slide();
}
