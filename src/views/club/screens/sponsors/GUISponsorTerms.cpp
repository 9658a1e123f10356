#include "views/club/screens/sponsors/GUISponsorTerms.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "game/records/DataFinance.h"

void GUISponsorTerms::build()
{
    constexpr double BandHeight = 26, LabelShare = 0.64, Margin = 8;
    constexpr Literal Labels[] = {u"label_sponsorbase", u"label_pointbonus"};
    for (std::size_t i = 0; i < _rows.size(); ++i) {
        const double y = double(i) * (HEIGHT / 2), wLabel = std::round(LabelShare * (_width - 2 * Margin));
        Row& row = _rows.at(i);
        row.band = ShapePool::getShape(getContent());
        Pen(row.band).drawRect(0, y, _width, BandHeight, 0xDBDBDB);
        row.label = makeText(getContent(), {Margin, y, wLabel, BandHeight}, greyText(), Labels[i]);
        row.value =
            makeText(getContent(), {Margin + wLabel, y, _width - 2 * Margin - wLabel, BandHeight}, greyText().right());
    }
}

void GUISponsorTerms::setData(const Data_sponsor_club& deal)
{
    const QString& sType = deal.v_revenue_type;
    showRow(_rows[0], deal.inc_base, sType == u"base" || sType == u"mixed");
    showRow(_rows[1], deal.inc_league_victory, sType == u"award" || sType == u"mixed");
}

void GUISponsorTerms::showRow(const Row& row, double nAmount, bool bIsMarked)
{
    row.band->visible(bIsMarked);
    row.value->setLocaText(u"label_moneyamount"_s, Value::record({{u"money"_s, Conversion::currency(nAmount)}}));
    for (const Ref<GUIText>& text : {row.label, row.value}) {
        text->setBold(bIsMarked);
        text->fitIntoLine();
    }
}
