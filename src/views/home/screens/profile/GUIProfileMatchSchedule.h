#pragma once

#include "look/panels/GUIContentContainer.h"

#include <optional>

class CellClickEvent;
class Data_match;
class GUIDataGrid;

// A list of the club's last and next matches, which opens at the next one. A tap on a match leads to it in the
// schedule. In place of its result, a match has a picture that leads to the line-up, as long as that can be changed.
class GUIProfileMatchSchedule : public GUIContentContainer {
public:
    using GUIContentContainer::GUIContentContainer;

    // Shows the matches of a club, the latest first, in place of those before. bIsUser tells whether it is the player's
    // own.
    void setData(const QList<Ref<Data_match>>& matches, bool bIsUser);
    const Ref<GUIDataGrid>& dgMatches() const { return _dgMatches; }

protected:
    void init() override;
    void build() override;

private:
    Value rowOf(const Ref<Data_match>& match) const;
    void scrollTo(qsizetype nRow);
    void onRow();
    void openSchedule(const Data_match& match);
    void openLineUp(const CellClickEvent& event);

    Ref<GUIDataGrid> _dgMatches;
    bool _bIsUser = true;
    // The next match, or the running one; nullptr when the season is over.
    Ref<Data_match> _next;
    // The id of the next match to which the list was scrolled last; 0 if there was none, not set before the first time.
    std::optional<qint64> _scrolledTo;
};
