#include "views/youth/screens/youthSquad/GUIYouthPlayerInfoContainer.h"

#include "elements/player/info/GUIPlayerInfo.h"
#include "game/records/DataYouth.h"
#include "views/youth/screens/youthSquad/GUIYouthPlayerMonitoring.h"
#include "views/youth/screens/youthSquad/GUIYouthPlayerStatusSkills.h"
#include "views/youth/screens/youthSquad/YouthSquad.h"

// Unlike the footballers of the first team, youth players take no talent cards in their profile. Hence !CanDecide.
GUIYouthPlayerInfoContainer::GUIYouthPlayerInfoContainer(Sprite* spParent, const Ref<YouthSquad>& squad)
    : GUIPlayerProfile(spParent, !CanDecide),
      _squad(squad)
{}

QList<GUIPlayerProfile::Tab> GUIYouthPlayerInfoContainer::tabs() const
{
    // makeTabContent() makes the tabs that have no slides here.
    return {{u"label_observe_caps", {}},
            {u"label_condition_caps", {classOf<GUIYouthPlayerStatusSkills>()}},
            {u"label_notes_caps", {}}};
}

void GUIYouthPlayerInfoContainer::build()
{
    GUIPlayerProfile::build();
    // Without CanDecide the footballer would wear another club's shirt, but he is one of the own club.
    info()->bIsUser = true;
    info()->addEventListener(GUIPlayerInfoBase::PLAYER_NOTE_LINK, {this, &GUIYouthPlayerInfoContainer::onNoteLink});
    for (const Literal& sNews : {YouthSquad::LOADED, YouthSquad::CHANGED, YouthSquad::SELECTED})
        _squad->addEventListener(sNews, {this, &GUIYouthPlayerInfoContainer::onSquad});
}

Ref<GUIElement> GUIYouthPlayerInfoContainer::makeTabContent(int nTab, KQSprite* spParent, double nWidth, double nHeight)
{
    constexpr double RoomBelow = 43;
    if (nTab == NOTES_TAB)
        return makeNotes(spParent, nWidth, nHeight);
    const auto monitoring = make<GUIYouthPlayerMonitoring>(spParent, _squad);
    monitoring->setSize(nWidth - 2, nHeight - RoomBelow);
    monitoring->move(1, 9);
    return monitoring;
}

// Shows the selected footballer. Observation may have found out more about the same one.
void GUIYouthPlayerInfoContainer::onSquad()
{
    constexpr bool ForceUpdate = true;
    setData(_squad->selected(), ForceUpdate);
}
