#pragma once

#include "elements/player/GUIPlayerProfile.h"

class YouthSquad;

// All that is known of the selected youth player, and his observation.
class GUIYouthPlayerInfoContainer : public GUIPlayerProfile {
public:
    enum { MONITORING_TAB, STATUS_TAB, NOTES_TAB };

    GUIYouthPlayerInfoContainer(Sprite* spParent, const Ref<YouthSquad>& squad);

protected:
    QList<Tab> tabs() const override;
    void build() override;
    Ref<GUIElement> makeTabContent(int nTab, KQSprite* spParent, double nWidth, double nHeight) override;

private:
    void onSquad();
    void onNoteLink() { selectProfileTab(NOTES_TAB); }

    const Ref<YouthSquad> _squad;
};
