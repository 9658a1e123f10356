#pragma once

#include "look/panels/GUIContentContainer.h"

class CellClickEvent;
class Data_match;
class GUIDataGrid;

// The club's last and next matches, a line each, opened at the next one. They lead to the schedule, and to the line-up for a
// match that is still to come.
class GUIProfileMatchSchedule : public GUIContentContainer {
public:
    using GUIContentContainer::GUIContentContainer;

    // The latest first. In place of those before.
    void setData(const QList<Ref<Data_match>>& matches, bool bIsUser);
    const Ref<GUIDataGrid>& dgMatches() const { return _dgMatches; }

protected:
    void init() override;
    void build() override;

private:
    void addMatch(const Ref<Data_match>& match, bool bIsNext);
    void scrollTo(qsizetype nRow);
    void onRow();
    void onCell(const CellClickEvent& event);

    Ref<GUIDataGrid> _dgMatches;
    bool _bIsUser = true;
    // Of the next match: 0 when there is none, and another one before the first matches.
    qint64 _nNextId = -1;
};
