#pragma once

#include "core/events/ElementEvent.h"
#include "look/panels/GUIInfoContainer.h"

class GUIContextTrainingsReportLink;
class GUIDataGrid;

// Lists the footballers who have gained something on a day of training. A tap on one opens a bubble that leads to his
// page. ElementEvent::COMPLETE_EVENT tells that the player is about to go there.
class GUITrainingsReportList : public GUIInfoContainer {
public:
    enum Kind { Skills, Strength, YouthStrength, Talent };

    GUITrainingsReportList(Sprite* spParent, Kind kind) : GUIInfoContainer(spParent), _kind(kind) {}

    // Shows the gains. oPlayers holds the footballers' records by their ids.
    void setData(const Value& oGains, const Value& oPlayers);

protected:
    void init() override;
    void build() override;

private:
    Value rowOf(const Value& oGain, const Value& oPlayer) const;
    void onRow(const ElementEvent& event);
    void onGo() { dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this)); }

    const Kind _kind;
    Ref<GUIText> _txtHeadline;
    Ref<GUIDataGrid> _dgPlayers;
    Ref<GUIContextTrainingsReportLink> _link;
};
