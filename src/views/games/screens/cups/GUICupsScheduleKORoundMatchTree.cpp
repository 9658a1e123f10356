#include "views/games/screens/cups/GUICupsScheduleKORoundMatchTree.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataMatch.h"
#include "views/games/screens/cups/GUICupsScheduleKOMatchWidget.h"
#include "views/games/screens/cups/KnockOutMatch.h"

static constexpr double MatchWidth = 190, MatchHeight = 60, Gap = 6;

void GUICupsScheduleKORoundMatchTree::setData(const Ref<DataVect>& matches, const Ref<Data_match>& final)
{
    for (const auto& match : std::exchange(_matches, {}))
        match->destroy();
    Pen(getContent()).clear();

    const auto round = matches ? matches->getElements<Data_match>() : QList<Ref<Data_match>>();
    const double nStep = _height / std::max<qsizetype>(round.size(), 1);
    const auto add = [&](double x, double yMiddle, const Ref<Data_match>& match) {
        const auto tile = make<GUICupsScheduleKOMatchWidget>(getContent());
        tile->setSize(MatchWidth, std::clamp(nStep - Gap, Gap, MatchHeight));
        tile->move(x, yMiddle - tile->height() / 2, true);
        tile->setData(match);
        _matches.append(tile);
    };
    const double x = (_width / 2 - MatchWidth) / 2;
    for (qsizetype i = 0; i < round.size(); ++i) {
        const double yFrom = (i + 0.5) * nStep, yTo = std::min((i / 2 * 2 + 1) * nStep, _height - nStep / 2);
        connect(yFrom, yTo);
        add(x, yFrom, round[i]);
        if (i % 2 == 0)
            add(_width / 2 + x, yTo, final ? final : KnockOutMatch::next(*round[i], round.value(i + 1)));
    }
}

// From one round to the next.
void GUICupsScheduleKORoundMatchTree::connect(double yFrom, double yTo)
{
    Pen pen(getContent());
    pen.lineStyle(1.5, UtilsColor::COLOR_GRAY_DARK);
    const double x = (_width / 2 + MatchWidth) / 2;
    pen.moveTo(x, yFrom);
    pen.lineTo(_width / 2, yFrom);
    pen.lineTo(_width / 2, yTo);
    pen.lineTo(_width - x, yTo);
}
