#pragma once

#include "core/ui/elements/GUIElement.h"

#include <map>

class CellClickEvent;
class Data_booked_match;
class GUIDataGrid;
class GUI_KQ_Button;
class GameNotificationEventMatch;
class LiveTickerController;
class MatchEventParserEvent;
class MatchFollow;
class MatchTimeState;
class MatchTimeStateEvent;
struct CellIconText;

// The matches that the club has booked for the ticker, each with its live result. A tap on one shows it in the ticker.
// The own club's next matches have an icon that leads to the line-up.
class GUILivetickerChannelTab : public GUIElement {
public:
    GUILivetickerChannelTab(Sprite* spParent, const Ref<LiveTickerController>& ticker);

    const Ref<GUIDataGrid>& grid() const { return _grid; }

protected:
    void build() override;

private:
    void buildGrid(double nGridHeight);
    void buildDeletion(double y);

    // Called when the list is being read anew, and when it has come.
    void onListRequested();
    void onBookedMatches();
    void followMatches();

    Value rowOf(const Ref<Data_booked_match>& booking) const;
    CellIconText dateOf(const Data_booked_match& booking) const;
    CellIconText resultOf(const Data_booked_match& booking) const;
    // Returns the clock of the match. As long as the match's row is not known, the clock has nothing but the state that
    // the booking tells.
    Ref<MatchTimeState> timeStateOf(const Data_booked_match& booking) const;
    // Shows date and result of the match anew, if it is in the list.
    void updateRow(qint64 nMatchId);

    void onTimeState(const MatchTimeStateEvent& event);
    void onGoal(const MatchEventParserEvent& event);
    void onMatch(const GameNotificationEventMatch& event);

    // Selects the row of the match that the ticker shows, and enables the button if its booking can be removed.
    void showSelection();
    void onRowTapped();
    void onLineUpIcon(const CellClickEvent& event);
    Ref<Data_booked_match> selected() const;
    bool bIsRemovable(const Data_booked_match& booking) const;
    void onDelete();

    const Ref<LiveTickerController> _ticker;
    Ref<GUIDataGrid> _grid;
    Ref<GUI_KQ_Button> _btnDelete;
    // The followed matches, by their ids.
    std::map<qint64, Ref<MatchFollow>> _follows;
};
