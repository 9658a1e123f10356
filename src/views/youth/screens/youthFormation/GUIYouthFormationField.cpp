#include "views/youth/screens/youthFormation/GUIYouthFormationField.h"

#include "core/storage/Settings.h"
#include "core/ui/dragging/GUIDragManagerClick.h"
#include "core/ui/text/GUIText.h"
#include "core/util/Lookup.h"
#include "elements/formation/GUIFormationBench.h"
#include "elements/player/jersey/GUIDragItemJersey.h"
#include "elements/player/jersey/GUIDragTargetSlotJersey.h"
#include "elements/player/jersey/GUIJersey.h"
#include "game/rules/LineUp.h"
#include "look/controls/GUIField.h"
#include "views/youth/screens/youthFormation/DragItemPolicyYouthFormationJersey.h"
#include "views/youth/screens/youthFormation/YouthFormationEditor.h"

GUIYouthFormationField::GUIYouthFormationField(Sprite* spParent, const Ref<YouthFormationEditor>& editor,
                                               const Ref<GUIDragManagerClick>& dragManager)
    : GUIFormationPitch(spParent, editor, dragManager),
      _editor(editor)
{}

void GUIYouthFormationField::init()
{
    GUIFormationPitch::init();
    _layout = {.nBesidePitch = 100, .nBelowCaption = 8, .nModeHeight = 25, .nPlace = 36, .nPlaceEdge = 0};
}

void GUIYouthFormationField::build()
{
    constexpr int NumberSize = 12;
    constexpr double Higher = 5;
    GUIFormationPitch::build();
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace) {
        GUIDragTargetSlotJersey* const slot = slotAt(nPlace);
        // While the player has filters off, nothing but the chosen jersey glows.
        slot->bGlowsAsTarget = Settings::FILTER_ON();
        GUIText* const number = slot->jerseyItem()->jersey()->txtNumber();
        number->setTextSize(NumberSize);
        number->move(Unset, GUIText::calcTextCenteredYBySize(slot->height(), NumberSize) - Higher);
    }
}

Ref<GUIFormationBench> GUIYouthFormationField::makeBench() { return make<GUIYouthFormationBench>(getContent()); }

void GUIYouthFormationField::showJersey(int nPlace, bool bStrength)
{
    const Ref<GUIJersey>& jersey = slotAt(nPlace)->jerseyItem()->jersey();
    const Ref<Data> player = slotAt(nPlace)->itemData();
    constexpr bool ShowsState = true, Colored = true;
    jersey->setData(as<Data_v_player_master>(player), !ShowsState);
    if (bStrength)
        jersey->setCurrentInfo(GUIJersey::STRENGTH, as<Data_v_player_master>(player)->strength, !Colored);
}

void GUIYouthFormationField::showLineUp()
{
    // The pictures of the tactics, by the types of formations. Play over the wings has two names.
    static constexpr Coded<Literal> Markings[] = {{u"def", u"field/tactics_defence.swf"},
                                                  {u"mid", u"field/tactics_pressing.swf"},
                                                  {u"off", u"field/tactics_offensive.swf"},
                                                  {u"wng", u"field/tactics_over_wing.swf"},
                                                  {u"wing", u"field/tactics_over_wing.swf"}};
    GUIFormationPitch::showLineUp();
    // Until the line-up has been read, there is no formation.
    const Data_youth_formation_type* type = _editor->bIsOpen() ? _editor->type() : nullptr;
    if (!type)
        return;
    // In another formation the places are for other positions.
    for (int nPlace = 1; nPlace <= LineUp::Starters; ++nPlace)
        slotAt(nPlace)->itemPolicy(make<DragItemPolicyYouthFormationJersey>(slotAt(nPlace)->sPosition()));
    const Coded<Literal>* marking = _editor->bShowsTactic() ? findCode(Markings, type->type.toLower()) : nullptr;
    _field->setTacticsMarking(marking ? marking->value.text() : QString());
}
