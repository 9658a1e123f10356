#pragma once

#include "look/controls/PanelRead.h"

class GUILivetickerArena;
class GUITickerText;
class GUIVerticalScrollPane;
class LiveTickerController;
class LivetickerMessage;
class MatchEventParserEvent;

// Tells the match in words, below a picture of its arena. New lines scroll into view, unless the player has scrolled up
// to read older ones.
class GUILiveTickerLog : public GUIElement {
public:
    GUILiveTickerLog(Sprite* spParent, const Ref<LiveTickerController>& ticker);

    const Ref<GUIVerticalScrollPane>& scrollPane() const { return _scrollPane; }
    const Ref<GUITickerText>& text() const { return _text; }

protected:
    void build() override;

private:
    void drawFrame();
    void onMatchSelected();
    void onMatchEmpty();
    void onRefused();
    void onMatchReady();
    void onEventsParsed(const MatchEventParserEvent& event);
    // Called when the player wants to read about a minute.
    void onScrollTo(const LivetickerMessage& message);

    const Ref<LiveTickerController> _ticker;
    Ref<GUIVerticalScrollPane> _scrollPane;
    Ref<GUILivetickerArena> _arena;
    Ref<GUITickerText> _text;
    // Shows, in place of the text, that the match is being read, or why there is none. The ticker does the reading.
    PanelRead _read{this};
};
