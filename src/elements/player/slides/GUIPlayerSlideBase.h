#pragma once

#include "core/ui/elements/GUIElement.h"

class Data;
class Data_v_player;
class Data_v_player_master;
class GUIInfoContainer;
class PlayerWatch;

// The base of the slides that tell about a footballer. A slide is drawn anew for another footballer, and when the
// footballer's record has changed.
class GUIPlayerSlideBase : public GUIElement {
public:
    explicit GUIPlayerSlideBase(Sprite* spParent) : GUIElement(spParent) {}

    // Shows a footballer. With bForceUpdate it also draws the same one anew.
    void setData(const Ref<Data_v_player_master>& player, bool bForceUpdate = false);

protected:
    void build() override;
    // Draws what the slide tells about the footballer.
    virtual void update() = 0;

    const Ref<Data_v_player_master>& shownPlayer() const { return _player; }
    // Returns the shown footballer with the columns of the first team; nullptr for a youth player.
    Ref<Data_v_player> vDataPlayer() const;
    // Sets how much of the height the upper box takes: all of it is 1, and then there is no lower box. Called in
    // init().
    void nRatioTopBottom(double nRatio) { _nRatioTopBottom = nRatio; }

    const Ref<GUIInfoContainer>& infoContTop() const { return _infoContTop; }
    const Ref<GUIInfoContainer>& infoContBottom() const { return _infoContBottom; }

private:
    void onPlayer(const Ref<Data>& player);

    double _nRatioTopBottom = 1;
    Ref<GUIInfoContainer> _infoContTop;
    Ref<GUIInfoContainer> _infoContBottom;
    Ref<Data_v_player_master> _player;
    Ref<PlayerWatch> _watch;
};
