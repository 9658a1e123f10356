#pragma once

#include "core/ui/elements/GUIElement.h"
#include "game/records/DataFormation.h"
#include "game/records/DataYouth.h"

#include <array>

class GUIField;
class GUIIconJersey;
class GUIInfoContainer;
class GUIText;
class GUI_KQ_Button;

// One side of a youth match, with the line-up that it has for it.
struct YouthSide {
    Ref<Data_youthmatch> match;
    // The player's own club.
    bool bIsUser = false;
    // None while the line-up is not known.
    Ref<Data_youth_formation_base> formation = nullptr;
    Ref<Data_youth_formation_type> formationType = nullptr;
    QList<Ref<Data_youthplayer>> players = {};
};

// The line-up of one side of a youth match, which has eleven players and no more. A button leads to the own youth team.
class GUIMatchFormationYouthTab : public GUIElement {
public:
    using GUIElement::GUIElement;

    void setData(const YouthSide& side);

protected:
    void build() override;

private:
    void buildBelow(double y);
    void showType(const Data_youth_formation_type* type);
    void showStrength(const YouthSide& side);
    void fillPlace(const YouthSide& side, int nPlace);
    void onSquad();

    Ref<GUIInfoContainer> _panel;
    Ref<GUIText> _txtStrength;
    Ref<GUIField> _field;
    // By place.
    std::array<Ref<GUIIconJersey>, 11> _jerseys;
    Ref<KQSprite> _spSquad;
};
