#pragma once

#include "core/ui/elements/GUIElement.h"

class GUIMatchFormations;
class LiveTickerController;
class LivetickerSide;
class MatchEventParserEvent;
struct MatchSide;

// Shows both line-ups, with the substitutions, cards and injuries so far.
class GUILivetickerFormationTab : public GUIElement {
public:
    GUILivetickerFormationTab(Sprite* spParent, const Ref<LiveTickerController>& ticker);

    const Ref<GUIMatchFormations>& formations() const { return _formations; }

protected:
    void build() override;

private:
    void onMatchSelected();
    void onMatchEmpty();
    void showFormations();
    MatchSide sideOf(const LivetickerSide& side, bool bIsHome) const;
    void onKeyEvent(const MatchEventParserEvent& event);

    const Ref<LiveTickerController> _ticker;
    Ref<GUIMatchFormations> _formations;
};
