#pragma once

#include "look/panels/GUI_KQ_Container.h"

class GUIImage;
class GUILiveTickerLog;
class GUILivetickerHeader;
class LiveTickerController;

// The left half of the live ticker: at the top the score and the timeline, below them the commentary.
class GUILiveTickerContainer : public GUI_KQ_Container {
public:
    GUILiveTickerContainer(Sprite* spParent, const Ref<LiveTickerController>& ticker);

    const Ref<GUILiveTickerLog>& log() const { return _log; }

protected:
    void build() override;

private:
    void onMatchReady();

    const Ref<LiveTickerController> _ticker;
    Ref<GUILivetickerHeader> _header;
    Ref<GUILiveTickerLog> _log;
    // The sign for matches that run faster than real ones.
    Ref<GUIImage> _imgSpeed;
};
