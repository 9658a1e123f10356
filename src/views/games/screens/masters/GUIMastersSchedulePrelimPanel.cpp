#include "views/games/screens/masters/GUIMastersSchedulePrelimPanel.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/ui/text/MakeText.h"
#include "elements/league/GUIMatchTable.h"
#include "game/records/DataMatch.h"

void GUIMastersSchedulePrelimPanel::build()
{
    constexpr double BottomRadius = 3;
    Pen(getContent())
        .drawRoundRect(0, _height / 2, _width, _height / 2, Rounding(0, 0, BottomRadius, BottomRadius), 0xDBDBDB);
    _firstLeg = buildLeg(0, u"label_firstleg_caps"_s);
    _secondLeg = buildLeg(_height / 2, u"label_secondleg_caps"_s);
}

Ref<GUIMatchTable> GUIMastersSchedulePrelimPanel::buildLeg(double y, const QString& sLocaTitle)
{
    constexpr double Margin = 10, TitleHeight = 24;
    makeText(getContent(), {Margin, std::round(y + Margin), _width - 2 * Margin}, noteText().bold(), sLocaTitle);
    Ref<GUIMatchTable> leg = make<GUIMatchTable>(getContent());
    leg->setSize(_width - 2 * Margin, _height / 2 - TitleHeight - 2 * Margin);
    leg->move(Margin, y + Margin + TitleHeight);
    return leg;
}

void GUIMastersSchedulePrelimPanel::setData(const DataVect& matches)
{
    // A group has four clubs.
    constexpr int MatchesPerDay = 2;
    QList<Ref<Data_match>> inOrder = matches.getElements<Data_match>();
    std::ranges::stable_sort(inOrder, {}, [](const auto& match) { return match->gmt_time; });
    const qsizetype nFirstLeg = (inOrder.size() + 1) / 2;
    // The match days of the second leg are counted on from those of the first.
    const int nFirstDays = (int(nFirstLeg) + MatchesPerDay - 1) / MatchesPerDay;
    _firstLeg->setMatches(inOrder.first(nFirstLeg), MatchesPerDay);
    _secondLeg->setMatches(inOrder.sliced(nFirstLeg), MatchesPerDay, nFirstDays + 1);
}
