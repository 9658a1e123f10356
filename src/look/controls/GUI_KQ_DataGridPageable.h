#pragma once

#include "look/controls/GUI_KQ_DataGrid.h"

class GUIDataGridPageableOverlay;

// A grid for lists that the server sends in chunks. Where there is more before or after the chunk on show, a bar with a
// button lies at that end:
//
//     _dgMails->addEventListener(GUI_KQ_DataGridPageable::PAGING_ACTION_NEXT, {this, &GUIMails::onNext});
//     ...
//     _dgMails->configurePaging(nChunks, MailsPerChunk);
//     _dgMails->setData(rows, nChunk);
//
// A tapped button stays disabled until the next setData(), or enablePaging() when the chunk could not be read.
class GUI_KQ_DataGridPageable : public GUI_KQ_DataGrid {
public:
    static constexpr Literal PAGING_ACTION_PREV = u"dataGridPageable_prev_action";
    static constexpr Literal PAGING_ACTION_NEXT = u"dataGridPageable_next_action";

    using GUI_KQ_DataGrid::GUI_KQ_DataGrid;

    // Sets how many chunks there are, and how many rows each has. Rows that end within the grid are closed by a line:
    // those whose last one has at most the index nVisibleRows. By default that is the last index of a full chunk.
    void configurePaging(int nChunksTotal, int nChunksSize, int nVisibleRows = 0);
    // Shows the rows of a chunk. Their records are those of addRow(). Under "cellBackground" each can also have a
    // record with nColor and nAlpha, for all cells of the row.
    virtual void setData(const std::vector<Value>& vectRowData, int nCurrentChunk);
    // Enables the buttons of the bars.
    void enablePaging();

    // Returns the chunk that is shown; -1 for none.
    int nCurrentChunk() const { return _nCurrentChunk; }
    std::span<const Ref<GUIDataGridRow>> getVectRowsWithoutOverlays() const { return sortedRows(); }

    void removeAllRows() override;
    // Removes all rows, and forgets the paging.
    void clearAll();
    // Sorts the rows, and those of later chunks too.
    void sort(int nColumn = -1, const QString& sDirection = {}, bool bDispatch = true) override;

protected:
    // Shows a chunk, with a bar at the top if there is a previous one, and at the bottom if there is a next one.
    void showChunk(const std::vector<Value>& vectRowData, int nChunk, bool bPrevious, bool bNext);
    // Adds the bar to the previous or to the next chunk. It tells which rows that one has.
    virtual void addPagingOverlay(bool bPrevious);
    // Returns a bar that has only its button yet. While the same chunk is read anew, its bar is used again.
    Ref<GUIDataGridPageableOverlay> makeOverlay(bool bPrevious, const QString& sLabel);

private:
    static void removeOverlay(Ref<GUIDataGridPageableOverlay>& overlay);
    void onPrevClicked();
    void onNextClicked();

    Ref<GUIDataGridPageableOverlay> _overlayPrev;
    Ref<GUIDataGridPageableOverlay> _overlayNext;
    int _nChunksTotal = 0;
    int _nChunksSize = std::numeric_limits<int>::max();
    int _nVisibleRows = 0;
    int _nCurrentChunk = -1;
    // Whether the rows were sorted, so that those of the next chunk will be, too.
    bool _bSorted = false;
};

// A pageable grid for lists that don't know how many chunks they have, but only whether there is more.
class GUI_KQ_DataGridPageableSimple : public GUI_KQ_DataGridPageable {
public:
    static constexpr int PAGING_STATE_SINGLE_CHUNK = -1;
    static constexpr int PAGING_STATE_FIRST_CHUNK = 0;
    static constexpr int PAGING_STATE_BETWEEN_CHUNKS = 1;
    static constexpr int PAGING_STATE_LAST_CHUNK = 2;

    using GUI_KQ_DataGridPageable::GUI_KQ_DataGridPageable;

    // Shows the rows of a chunk. The paging state, one of the constants above, tells at which ends there is more.
    // nCurrentChunk() returns that state.
    void setData(const std::vector<Value>& vectRowData, int nPagingState) override;
    void resetDatagrid() { removeAllRows(); }

protected:
    void addPagingOverlay(bool bPrevious) override;
};
