/*
 * Puts the arena picture and the commentary into one scroll pane, and switches between them and a
 * notice as the ticker reports on its match. A request hides the pane and shows that the match is
 * loading; after that the match is ready, empty or refused. While the match runs, each parsed
 * batch of events updates the pane, which may scroll to the end. The log reads nothing itself and
 * just reacts to the controller.
 */
#include "views/games/screens/liveticker/GUILiveTickerLog.h"

#include "core/drawing/BgPattern.h"
#include "core/drawing/Pen.h"
#include "core/storage/Settings.h"
#include "core/ui/container/GUIVerticalScrollPane.h"
#include "core/ui/controls/GUIScrollBar.h"
#include "core/util/UtilsColor.h"
#include "game/match/MatchEventParserEvent.h"
#include "views/games/screens/liveticker/GUILivetickerArena.h"
#include "views/games/screens/liveticker/GUITickerText.h"
#include "views/games/screens/liveticker/LiveTickerController.h"
#include "views/games/screens/liveticker/LivetickerMessage.h"

static constexpr double Radius = 4;

GUILiveTickerLog::GUILiveTickerLog(Sprite* spParent, const Ref<LiveTickerController>& ticker)
    : GUIElement(spParent),
      _ticker(ticker)
{}

void GUILiveTickerLog::build()
{
    drawFrame();
    _scrollPane = make<GUIVerticalScrollPane>(getContent());
    // In spite of the flag's name, this lets the commentary follow the finger at once. It need not wait to see whether
    // the finger only taps, since there is nothing to tap.
    _scrollPane->styleGUIVerticalScrollPane()->bUseBitmapCaching = false;
    _scrollPane->styleGUIVerticalScrollPane()->rounding = Rounding(Radius, 0, Radius, 0);
    _scrollPane->styleGUIVerticalScrollPane()->nMarginBottom = Style::MARGIN_STD();
    _scrollPane->setSize(_width, _height);
    _scrollPane->hide();
    // Arena and text share the pane's container, so the picture scrolls away together with the
    // lines.
    _arena = make<GUILivetickerArena>(_scrollPane->getContainer(), _ticker);
    _arena->setSize(_width, GUILivetickerArena::HEIGHT);
    _text = make<GUITickerText>(_scrollPane->getContainer(), _ticker);
    // The commentary begins on the ground in the lower part of the picture.
    _text->move(0, _arena->height() - GUILivetickerArena::TEXT_GROUND);
    _text->setSize(_width);

    _ticker->addEventListener(LivetickerMessage::MATCH_DATA_REQUESTED_EVENT,
                              {this, &GUILiveTickerLog::onMatchSelected});
    _ticker->addEventListener(LivetickerMessage::MATCH_EMPTY_EVENT, {this, &GUILiveTickerLog::onMatchEmpty});
    _ticker->addEventListener(LivetickerMessage::MATCH_REFUSED_EVENT, {this, &GUILiveTickerLog::onRefused});
    _ticker->addEventListener(LivetickerMessage::MATCH_DATA_READY_EVENT, {this, &GUILiveTickerLog::onMatchReady});
    _ticker->addEventListener(LivetickerMessage::SCROLL_TO_EVENT, {this, &GUILiveTickerLog::onScrollTo});
    _ticker->addEventListener(MatchEventParserEvent::EVENTS_PARSED, {this, &GUILiveTickerLog::onEventsParsed});
}

void GUILiveTickerLog::drawFrame()
{
    Pen pen(getContent());
    pen.lineStyle(1, UtilsColor::COLOR_CONTAINER_OUTLINE_GRAY);
    // The frame is rounded at the same corners as the pane, so that the scrolled content does not
    // stick out of it.
    pen.drawRoundRect(0, 0, _width, _height, Rounding(Radius, 0, Radius, 0),
                      Settings::PATTERN_ON() ? Fill(BgPattern::getInstance()->getGrid()) : Fill());
    if (Settings::FILTER_ON())
        getContent()->filters({GlowFilter{
            .color = 0x000000, .alpha = 0.6, .blurX = 12, .blurY = 12, .strength = 1, .quality = 1, .inner = true}});
}

void GUILiveTickerLog::onMatchSelected()
{
    _read.showLoading();
    // The arena listens for a match that is ready, not for one that is requested. Without this
    // call it would keep the footballers and the theme of the match before.
    _arena->reset();
    _scrollPane->hide();
    _scrollPane->scrollVertically(0);
}

void GUILiveTickerLog::onMatchEmpty() { _read.showEmpty(); }

void GUILiveTickerLog::onRefused()
{
    // The ticker does the reading, so the retry has to go back to it.
    _read.showFailure([this] { _ticker->tryAgain(); });
}

void GUILiveTickerLog::onMatchReady()
{
    _read.showContent();
    // Takes back the hiding done in onMatchSelected(). The new match starts at the top, with its
    // arena in view.
    _scrollPane->show();
    _scrollPane->scrollVertically(0);
    _scrollPane->update();
}

void GUILiveTickerLog::onEventsParsed(const MatchEventParserEvent& event)
{
    // Must be read before the update, as new lines make the content longer and the old position
    // would no longer be the end.
    const bool bIsAtEnd = _scrollPane->scrollBar()->nScrollPosition() >= 1;
    const bool bHasSeveralLines = event.oData.scroll;
    // At position 0.8 an event without the scroll flag leaves the player where he reads. With the
    // flag the pane goes to the end from there too.
    const bool bScrollToEnd = bHasSeveralLines || bIsAtEnd;
    _scrollPane->update(bScrollToEnd);
}

void GUILiveTickerLog::onScrollTo(const LivetickerMessage& message)
{
    _scrollPane->scrollVertically(_text->getMinutePosY(message.nMin));
}
