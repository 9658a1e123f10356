#pragma once

#include "look/panels/GUIContentContainer.h"

class CellClickEvent;
class Data_match;
class GUIDataGrid;
class MatchFollow;

// The club's last and next matches, a line each, opened at the next one. They lead to the schedule, and to the line-up
// for a match that is still to come.
class GUIProfileMatchSchedule : public GUIContentContainer {
public:
    using GUIContentContainer::GUIContentContainer;

    // Shows these matches, the latest first, in place of those before.
    void setData(const QList<Ref<Data_match>>& matches, bool bIsUser);
    const Ref<GUIDataGrid>& dgMatches() const { return _dgMatches; }

protected:
    void init() override;
    void build() override;

private:
    Value rowOf(const Ref<Data_match>& match) const;
    // Keeps the next match's row up to date from the kick-off on.
    void follow(const Ref<Data_match>& next);
    void updateNext();
    void scrollTo(qsizetype nRow);
    void onRow();
    void onCell(const CellClickEvent& event);

    Ref<GUIDataGrid> _dgMatches;
    bool _bIsUser = true;
    // The next match, or the running one; nullptr when the season is over.
    Ref<Data_match> _next;
    Ref<MatchFollow> _follow;
    // The id of the next match: 0 when there is none, -1 before the first matches have come.
    qint64 _nNextId = -1;
};
