#include "elements/search/ClubSearch.h"

#include "core/datas/DataVect.h"
#include "core/util/HTML.h"
#include "game/records/DataClub.h"
#include "runtime/text/Letters.h"

#include <QRegularExpression>

static QString withoutTags(QString sText)
{
    static const QRegularExpression Tag(u"</?[a-z][^<>]*>"_s, QRegularExpression::CaseInsensitiveOption);
    return sText.remove(Tag);
}

QList<Ref<Data_search_result>> ClubSearch::hits(const DataVect& rows)
{
    const QList<Ref<Data_search_result>> hits = rows.getElements<Data_search_result>();
    for (const Ref<Data_search_result>& hit : hits) {
        hit->club_name = withoutTags(hit->club_name);
        hit->account_alias = withoutTags(hit->account_alias);
    }
    return hits;
}

QString ClubSearch::marked(const QString& sName, const QString& sPart)
{
    const qsizetype nPlace = sName.indexOf(sPart, 0, Qt::CaseInsensitive), nEnd = nPlace + sPart.size();
    if (nPlace < 0 || sPart.isEmpty())
        return literal(sName);
    return Letters::isolated(escaped(sName.left(nPlace)) + HTML::strong(escaped(sName.mid(nPlace, sPart.size()))) +
                             escaped(sName.mid(nEnd)));
}
