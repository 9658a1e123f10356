#include "views/games/elements/cups/GUICupsScheduleKORoundMatchTree.h"

#include "core/datas/DataVect.h"
#include "core/datas/SameRecord.h"
#include "core/drawing/Pen.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataMatch.h"
#include "views/games/elements/cups/GUICupsScheduleKOMatchWidget.h"
#include "views/games/elements/cups/KnockOutMatch.h"

static constexpr double MatchWidth = 190, MatchHeight = 60, Gap = 6;

void GUICupsScheduleKORoundMatchTree::setData(const Ref<DataVect>& matches, const Ref<Data_match>& final)
{
    const auto before = std::exchange(_round, matches ? matches->getElements<Data_match>() : QList<Ref<Data_match>>());
    const bool bIsSame =
        std::ranges::equal(_round, before, [](const auto& a, const auto& b) { return sameRecord(a, b); });
    // If the matches are the same as before, their tiles stay: the player may just have put a finger on one.
    if (!bIsSame)
        for (const Ref<GUICupsScheduleKOMatchWidget>& tile : std::exchange(_tiles, {}))
            tile->destroy();
    Pen(getContent()).clear();

    const double nStep = _height / std::max<qsizetype>(_round.size(), 1);
    qsizetype nTile = 0;
    const auto show = [&](double x, double yMiddle, const Ref<Data_match>& match) {
        if (nTile == _tiles.size())
            _tiles.append(makeTile(x, yMiddle, nStep));
        _tiles[nTile++]->setData(match);
    };
    // The tiles of the round stand in the middle of the left half, those of the next matches in that of the right one.
    const double xRound = (_width / 2 - MatchWidth) / 2, xNext = _width / 2 + xRound;
    for (qsizetype i = 0; i < _round.size(); ++i) {
        // The winners of two neighbours meet half-way between them. A last match without a neighbour has its next one
        // beside it.
        const qsizetype nUpper = i / 2 * 2;
        const double yFrom = (i + 0.5) * nStep, yTo = std::min((nUpper + 1) * nStep, _height - nStep / 2);
        connect(yFrom, yTo);
        show(xRound, yFrom, _round[i]);
        if (i == nUpper)
            show(xNext, yTo, final ? final : KnockOutMatch::next(*_round[i], _round.value(i + 1)));
    }
}

Ref<GUICupsScheduleKOMatchWidget> GUICupsScheduleKORoundMatchTree::makeTile(double x, double yMiddle, double nRoom)
{
    const auto tile = make<GUICupsScheduleKOMatchWidget>(getContent());
    tile->setSize(MatchWidth, std::clamp(nRoom - Gap, Gap, MatchHeight));
    tile->move(x, yMiddle - tile->height() / 2, Rounded);
    return tile;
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
