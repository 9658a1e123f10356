#include "views/games/screens/liveticker/GUIScreenLiveticker.h"

#include "core/datas/Data.h"
#include "views/games/screens/liveticker/GUILiveTickerContainer.h"
#include "views/games/screens/liveticker/GUILivetickerInfoContainer.h"
#include "views/games/screens/liveticker/LiveTickerController.h"
#include "views/games/screens/liveticker/LivetickerMessage.h"

// Returns the match that the only argument names: by its id, or by a link from a piece of news. Returns 0 for none.
static qint64 matchIn(const Value& args)
{
    const Data* link = args.at(0).toObject<Data>();
    return args.size() == 1 ? (link ? link->get(u"nId"_s) : args.at(0)).toUInt() : 0;
}

GUIScreenLiveticker::GUIScreenLiveticker(Sprite* spParent)
    : GUI_KQ_Screen(spParent),
      _ticker(make<LiveTickerController>())
{}

void GUIScreenLiveticker::build()
{
    constexpr double MatchWidth = 502, InfosWidth = 374;
    _match = make<GUILiveTickerContainer>(getContainer(), _ticker);
    _match->setSize(MatchWidth, getContainerHeight());
    _infos = make<GUILivetickerInfoContainer>(getContainer(), _ticker);
    _infos->setSize(InfosWidth, getContainerHeight());
    _infos->move(getContainerWidth() - InfosWidth, 0);
    _ticker->addEventListener(LivetickerMessage::MATCH_DATA_REQUESTED_EVENT, {this, &GUIScreenLiveticker::onMatch});
}

void GUIScreenLiveticker::arrive(const Value& args)
{
    if (const qint64 nMatchId = matchIn(args))
        _ticker->setTickerMatch(nMatchId);
    _ticker->requestBookedMatches();
}

// Lets a link lead back to the match with which the screen was opened, once another one is shown.
void GUIScreenLiveticker::onMatch()
{
    if (_ticker->nMatchId() != matchIn(aScreenArgs()))
        forgetArguments();
}

void GUIScreenLiveticker::onDestroy()
{
    _ticker->destroy();
    GUI_KQ_Screen::onDestroy();
}
