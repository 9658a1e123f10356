#pragma once

#include "look/panels/GUI_KQ_Screen.h"

class GUILiveTickerContainer;
class GUILivetickerInfoContainer;
class LiveTickerController;

// The live ticker, which shows a match while it is played. If the arguments name no match, the screen begins with one
// that the club has booked.
class GUIScreenLiveticker : public GUI_KQ_Screen {
public:
    explicit GUIScreenLiveticker(Sprite* spParent);

    const Ref<LiveTickerController>& ticker() const { return _ticker; }
    const Ref<GUILiveTickerContainer>& match() const { return _match; }
    const Ref<GUILivetickerInfoContainer>& infos() const { return _infos; }

protected:
    void arrive(const Value& args) override;
    void build() override;
    void onDestroy() override;

private:
    void onMatch();

    const Ref<LiveTickerController> _ticker;
    Ref<GUILiveTickerContainer> _match;
    Ref<GUILivetickerInfoContainer> _infos;
};
