#include "views/games/screens/liveticker/GUIScreenLiveticker.h"

#include "core/datas/Data.h"
#include "views/games/screens/liveticker/GUILiveTickerContainer.h"
#include "views/games/screens/liveticker/GUILivetickerInfoContainer.h"
#include "views/games/screens/liveticker/LiveTickerController.h"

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
}

// Opens the match that the only argument names: by its id, or by a link from a piece of news.
void GUIScreenLiveticker::arrive(const Value& args)
{
    const Data* link = args.at(0).toObject<Data>();
    const qint64 nMatchId = (link ? link->get(u"nId"_s) : args.at(0)).toUInt();
    if (args.size() == 1 && nMatchId > 0)
        _ticker->setTickerMatch(nMatchId);
    _ticker->requestBookedMatches();
}

void GUIScreenLiveticker::onDestroy()
{
    _ticker->destroy();
    GUI_KQ_Screen::onDestroy();
}
