#include "game/rules/KnockOutTree.h"

#include "core/util/GLocale.h"

#include <algorithm>
#include <bit>

QString KnockOutTree::nameOf(int nRound) const
{
    switch (nLastRound - nRound) {
    case 0:
        return GLocale::getLang(u"label_round_final"_s);
    case 1:
        return GLocale::getLang(u"label_round_semifinal"_s);
    case 2:
        return GLocale::getLang(u"label_round_quarterfinal"_s);
    default:
        return GLocale::getLang(u"label_round_number"_s, Value::record({{u"0"_s, nRound - nFirstRound + 1}}));
    }
}

int KnockOutTree::nDivisions(int nRound) const
{
    // The tree has room for 2, 4, 8 ... clubs. Where some are missing, their opponents go on without a match.
    qint64 nMatches = std::max<qint64>(std::bit_ceil(quint64(std::max<qint64>(nClubs, 0))) / 2, 1);
    for (int i = nFirstRound; i < nRound && nMatches > 1; ++i)
        nMatches /= 2;
    const qint64 nPerPage = std::max<qint64>(nMatchesPerPage, 1);
    return int((nMatches + nPerPage - 1) / nPerPage);
}

bool KnockOutTree::leads(Way way, const KnockOutPage& from) const
{
    switch (way) {
    case LEFT:
        return from.nRound > nFirstRound;
    case TOP_LEFT:
        return leads(UP, from) && leads(LEFT, from);
    case BOTTOM_LEFT:
        return leads(DOWN, from) && leads(LEFT, from);
    case RIGHT:
        return from.nRound < std::min(nLastRound, nReachedRound);
    case UP:
        return from.nDivision > 1;
    case DOWN:
        return from.nDivision < nDivisions(from.nRound);
    }
    return false;
}

KnockOutPage KnockOutTree::next(Way way, const KnockOutPage& from) const
{
    KnockOutPage page = from;
    switch (way) {
    case LEFT:
        page = {from.nRound - 1, 2 * from.nDivision - 1};
        break;
    case TOP_LEFT:
        page = {from.nRound - 1, 2 * from.nDivision - 2};
        break;
    case BOTTOM_LEFT:
        page = {from.nRound - 1, 2 * from.nDivision};
        break;
    case RIGHT:
        page = {from.nRound + 1, (from.nDivision + 1) / 2};
        break;
    case UP:
        --page.nDivision;
        break;
    case DOWN:
        ++page.nDivision;
        break;
    }
    page.nRound = std::clamp(page.nRound, nFirstRound, std::max(nFirstRound, nLastRound));
    page.nDivision = std::clamp(page.nDivision, 1, nDivisions(page.nRound));
    return page;
}
