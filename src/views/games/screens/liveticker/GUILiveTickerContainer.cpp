/*
 * Puts the header above the commentary, and a speed sign into the title bar. This panel passes its
 * ticker controller on to both parts, so all three follow the same match. The parts exist once
 * build() has run; until then log() returns an empty reference.
 */
#include "views/games/screens/liveticker/GUILiveTickerContainer.h"

#include "core/ui/controls/GUIImage.h"
#include "game/records/DataMatch.h"
#include "views/games/screens/liveticker/GUILiveTickerLog.h"
#include "views/games/screens/liveticker/GUILivetickerHeader.h"
#include "views/games/screens/liveticker/LiveTickerController.h"
#include "views/games/screens/liveticker/LivetickerMessage.h"

GUILiveTickerContainer::GUILiveTickerContainer(Sprite* spParent, const Ref<LiveTickerController>& ticker)
    : GUI_KQ_Container(spParent),
      _ticker(ticker)
{}

void GUILiveTickerContainer::build()
{
    constexpr double Edge = 8, HeaderHeight = 216, LogHeight = 262, SpeedWidth = 46, SpeedHeight = 18,
                     SpeedFromRight = 16;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_ticker_caps"_s);
    // The log begins below the header with an edge above and below it: 216 + 2 * 8 = 232. It ends
    // at 232 + 262 = 494.
    const double w = getContainerWidth() - 2 * Edge, yLog = HeaderHeight + 2 * Edge;
    _header = make<GUILivetickerHeader>(getContainer(), _ticker);
    _header->setSize(w, HeaderHeight);
    _header->move(Edge, Edge);
    _log = make<GUILiveTickerLog>(getContainer(), _ticker);
    _log->setSize(w, LogHeight);
    _log->move(Edge, yLog);

    _imgSpeed = make<GUIImage>(getTitleBar());
    _imgSpeed->styleGUIImage()->bImageCentered = true;
    _imgSpeed->styleGUIImage()->nTimeFadeIn = 0;
    // The icon is dark, since the title bar is light at this end.
    _imgSpeed->styleGUIImage()->tint(UtilsColor::COLOR_GRAY_DARK);
    _imgSpeed->setSize(SpeedWidth, SpeedHeight);
    _imgSpeed->move(_width - SpeedFromRight - SpeedWidth, (styleGUIContainer()->nHeightTitleBar - SpeedHeight) / 2);
    _imgSpeed->loadImage(u"icons/speed_6x.swf"_s);
    // Stays hidden until a match is ready, since its speed is not known before.
    _imgSpeed->hide();
    _ticker->addEventListener(LivetickerMessage::MATCH_DATA_READY_EVENT, {this, &GUILiveTickerContainer::onMatchReady});
}

void GUILiveTickerContainer::onMatchReady()
{
    // Sets the sign both ways, so it disappears again when a match at normal speed follows a fast
    // one.
    _imgSpeed->bIsVisible(_ticker->dataTickerMatch()->dMatch->speedup() > 1);
}
