#pragma once

#include "core/events/ElementEvent.h"
#include "look/panels/GUIInfoContainer.h"

class GUIContextTrainingsReportLink;
class GUIDataGrid;

// The footballers who have gained something on a day of training. A tap on one offers to go to him;
// ElementEvent::COMPLETE_EVENT tells that the player goes.
class GUITrainingsReportList : public GUIInfoContainer {
public:
    enum Kind { Skills, Strength, YouthStrength, Talent };

    GUITrainingsReportList(Sprite* spParent, Kind kind) : GUIInfoContainer(spParent), _kind(kind) {}

    // Sets what the footballers have gained, and their rows by id.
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
