#pragma once

#include "game/records/DataFormation.h"
#include "game/records/DataYouth.h"
#include "views/games/elements/lineup/GUIMatchLineup.h"

#include <array>

class GUIField;
class GUIIconJersey;

// One side of a youth match, with the line-up that it has for it.
struct YouthSide {
    Ref<Data_youthmatch> match;
    // Whether the side is the player's own club.
    bool bIsUser = false;
    // The line-up; nullptr while it is not known.
    Ref<Data_youth_formation_base> formation = nullptr;
    Ref<Data_youth_formation_type> formationType = nullptr;
    QList<Ref<Data_youthplayer>> players = {};
};

// The line-up of a youth match: eleven footballers beside an empty bench, since the youth has no substitutes, and a
// button to the own youth team.
class GUIMatchFormationYouthTab : public GUIMatchLineup {
public:
    using GUIMatchLineup::GUIMatchLineup;

    void setData(const YouthSide& side);

protected:
    void build() override;
    void onSquad() override;

private:
    void showMarking(const Data_youth_formation_type* type);
    void fillPlace(const YouthSide& side, int nPlace);

    Ref<GUIField> _field;
    // The jerseys in the order of the line-up's places.
    std::array<Ref<GUIIconJersey>, 11> _jerseys;
    Ref<GUIText> _txtSquad;
};
