#include "views/games/screens/cups/GUICupsScheduleKORoundMatchTree.h"

#include "core/datas/DataVect.h"
#include "core/datas/SameRecord.h"
#include "core/drawing/Pen.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataMatch.h"
#include "views/games/screens/cups/GUICupsScheduleKOMatchWidget.h"
#include "views/games/screens/cups/KnockOutMatch.h"

static constexpr double MatchWidth = 190, MatchHeight = 60, Gap = 6;

// Finds the places of all matches first. Then it makes a tile for each of them, or fills those that are there.
void GUICupsScheduleKORoundMatchTree::setData(const Ref<DataVect>& matches, const Ref<Data_match>& final)
{
    Pen(getContent()).clear();
    const auto round = matches ? matches->getElements<Data_match>() : QList<Ref<Data_match>>();
    const double nStep = _height / std::max<qsizetype>(round.size(), 1);
    // The tiles of the round stand in the middle of the left half, those of the next matches in that of the right one.
    const double x = (_width / 2 - MatchWidth) / 2;
    struct Place {
        double x;
        double yMiddle;
        Ref<Data_match> match;
    };
    std::vector<Place> places;
    for (qsizetype i = 0; i < round.size(); ++i) {
        // The winners of two neighbours meet half-way between them. A last match without a neighbour has its next one
        // beside it.
        const qsizetype nUpper = i / 2 * 2;
        const double yFrom = (i + 0.5) * nStep, yTo = std::min((nUpper + 1) * nStep, _height - nStep / 2);
        connect(yFrom, yTo);
        places.push_back({x, yFrom, round[i]});
        if (i == nUpper)
            places.push_back({_width / 2 + x, yTo, final ? final : KnockOutMatch::next(*round[i], round.value(i + 1))});
    }
    // If the matches are the same as before, their tiles stay: the player may just have put a finger on one.
    const bool bIsSame =
        std::ranges::equal(round, _round, [](const auto& a, const auto& b) { return sameRecord(a, b); });
    _round = round;
    if (!bIsSame)
        for (const Ref<GUICupsScheduleKOMatchWidget>& tile : std::exchange(_tiles, {}))
            tile->destroy();
    for (std::size_t i = 0; i < places.size(); ++i) {
        if (!bIsSame) {
            const auto tile = make<GUICupsScheduleKOMatchWidget>(getContent());
            tile->setSize(MatchWidth, std::clamp(nStep - Gap, Gap, MatchHeight));
            tile->move(places[i].x, places[i].yMiddle - tile->height() / 2, Rounded);
            _tiles.append(tile);
        }
        _tiles[qsizetype(i)]->setData(places[i].match);
    }
}

void GUICupsScheduleKORoundMatchTree::connect(double yFrom, double yTo)
{
    Pen pen(getContent());
    pen.lineStyle(1.5, UtilsColor::COLOR_GRAY_DARK);
    const double xTileEnd = (_width / 2 + MatchWidth) / 2;
    pen.moveTo(xTileEnd, yFrom);
    pen.lineTo(_width / 2, yFrom);
    pen.lineTo(_width / 2, yTo);
    pen.lineTo(_width - xTileEnd, yTo);
}
