#include "look/controls/GUI_KQ_DataGridPageable.h"

#include "core/error/GameError.h"
#include "core/events/ElementMouseEvent.h"
#include "core/message/ComponentMessageEvent.h"
#include "core/ui/controls/GUIButton.h"
#include "look/controls/datagrid/GUIDataGridPageableOverlay.h"
#include "runtime/input/Pointer.h"

void GUI_KQ_DataGridPageable::configurePaging(int nChunksTotal, int nChunksSize, int nVisibleRows)
{
    _nChunksTotal = nChunksTotal;
    _nChunksSize = nChunksSize;
    _nVisibleRows = nVisibleRows > 0 ? nVisibleRows : nChunksSize - 1;
}

void GUI_KQ_DataGridPageable::setData(const std::vector<Value>& vectRowData, int nCurrentChunk)
{
    const bool bIsLast = nCurrentChunk >= 0 && nCurrentChunk == _nChunksTotal - 1;
    if (int(vectRowData.size()) < _nChunksSize && !bIsLast)
        GameError::error(u"GUI_KQ_DataGridPageable: Corrupted data chunk detected!"_s);
    const bool bHasMore = _nChunksTotal > 1;
    showChunk(vectRowData, nCurrentChunk, bHasMore && nCurrentChunk != 0, bHasMore && !bIsLast);
}

void GUI_KQ_DataGridPageable::showChunk(const std::vector<Value>& vectRowData, int nChunk, bool bPrevious, bool bNext)
{
    removeAllRows();
    _nCurrentChunk = nChunk;
    const int nRows = int(vectRowData.size());
    for (int i = 0; i < nRows; ++i) {
        const Value& oRow = vectRowData[i];
        // A bar at the top takes the room of one row. Without configurePaging() only a single row gets the line.
        const bool bClosingLine = i == nRows - 1 && i + bPrevious <= _nVisibleRows;
        addRow(oRow, bClosingLine);
        if (const Value oGround = oRow[u"cellBackground"_s]; !oGround.isNone())
            setRowColor(i, oGround[u"nColor"_s].toUInt(), oGround[u"nAlpha"_s].toNumber());
    }
    constexpr bool Previous = true;
    if (bPrevious)
        addPagingOverlay(Previous);
    else
        removeOverlay(_overlayPrev);
    if (bNext)
        addPagingOverlay(!Previous);
    else
        removeOverlay(_overlayNext);
    if (scrollPaneY())
        scrollPaneY()->scrollVertically(0);
    if (_bSorted)
        sort();
    // The answer has come just now. A tap on a bar's button is not meant for the row that lies there instead.
    if (!bIsReplacing())
        Pointer::getInstance()->cameUp(this);
}

// The bars

void GUI_KQ_DataGridPageable::addPagingOverlay(bool bPrevious)
{
    const auto overlay = makeOverlay(bPrevious, bPrevious ? u"label_back_caps"_s : u"label_next_caps"_s);
    const int nFirst = _nChunksSize * (_nCurrentChunk + (bPrevious ? -1 : 1));
    overlay->setInfoText(u"text_show_hits"_s, nFirst + 1, nFirst + _nChunksSize);
}

Ref<GUIDataGridPageableOverlay> GUI_KQ_DataGridPageable::makeOverlay(bool bPrevious, const QString& sLabel)
{
    // An empty row keeps the place for the bar, which lies over it.
    constexpr bool Hidden = true;
    const auto row = addPinnedRow(bPrevious, {}, Hidden);
    Ref<GUIDataGridPageableOverlay>& overlay = bPrevious ? _overlayPrev : _overlayNext;
    if (overlay) {
        overlay->move(row->x(), row->y());
        overlay->setState(true);
        return overlay;
    }
    overlay = make<GUIDataGridPageableOverlay>(row->parent());
    overlay->setSize(row->width(), row->height());
    overlay->move(row->x(), row->y());
    overlay->setBtnLocaLabel(sLabel);
    overlay->addEventListener(ElementMouseEvent::CLICK_EVENT,
                              bPrevious ? Listener(this, &GUI_KQ_DataGridPageable::onPrevClicked)
                                        : Listener(this, &GUI_KQ_DataGridPageable::onNextClicked));
    return overlay;
}

void GUI_KQ_DataGridPageable::onPrevClicked()
{
    _overlayPrev->setState(false);
    dispatchEvent(ComponentMessageEvent(PAGING_ACTION_PREV));
}

void GUI_KQ_DataGridPageable::onNextClicked()
{
    _overlayNext->setState(false);
    dispatchEvent(ComponentMessageEvent(PAGING_ACTION_NEXT));
}

void GUI_KQ_DataGridPageable::enablePaging()
{
    for (const Ref<GUIDataGridPageableOverlay>& overlay : {_overlayPrev, _overlayNext}) {
        if (overlay)
            overlay->setState(true);
    }
}

void GUI_KQ_DataGridPageable::removeAllRows()
{
    // The bars stay while replaceRows() reads the same chunk anew.
    if (!bIsReplacing()) {
        removeOverlay(_overlayPrev);
        removeOverlay(_overlayNext);
    }
    GUI_KQ_DataGrid::removeAllRows();
}

void GUI_KQ_DataGridPageable::removeOverlay(Ref<GUIDataGridPageableOverlay>& overlay)
{
    if (const Ref<GUIDataGridPageableOverlay> old = std::exchange(overlay, nullptr))
        old->destroy();
}

void GUI_KQ_DataGridPageable::clearAll()
{
    removeAllRows();
    // removeAllRows() leaves the bars while rows are being replaced.
    removeOverlay(_overlayPrev);
    removeOverlay(_overlayNext);
    _nChunksTotal = 0;
    _nChunksSize = std::numeric_limits<int>::max();
    _nCurrentChunk = -1;
    _bSorted = false;
}

void GUI_KQ_DataGridPageable::sort(int nColumn, const QString& sDirection, bool bDispatch)
{
    if (getNumOfRows() == 0)
        return;
    _bSorted = true;
    GUI_KQ_DataGrid::sort(nColumn, sDirection, bDispatch);
}

// Without a number of chunks

void GUI_KQ_DataGridPageableSimple::setData(const std::vector<Value>& vectRowData, int nPagingState)
{
    if (nPagingState < PAGING_STATE_SINGLE_CHUNK || nPagingState > PAGING_STATE_LAST_CHUNK)
        GameError::error(u"GUI_KQ_DataGridPageableSimple: Corrupted data chunk detected!"_s);
    showChunk(vectRowData, nPagingState, nPagingState >= PAGING_STATE_BETWEEN_CHUNKS,
              nPagingState == PAGING_STATE_FIRST_CHUNK || nPagingState == PAGING_STATE_BETWEEN_CHUNKS);
}

void GUI_KQ_DataGridPageableSimple::addPagingOverlay(bool bPrevious)
{
    const auto overlay = makeOverlay(bPrevious, u"label_more_caps"_s);
    const Ref<GUIButton>& button = overlay->btnAction();
    button->move((overlay->width() - button->width()) / 2);
}
