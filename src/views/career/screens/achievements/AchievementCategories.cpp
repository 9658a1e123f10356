#include "views/career/screens/achievements/AchievementCategories.h"

#include "game/records/DataCareer.h"

AchievementCount AchievementCount::ofCategory(const Data_v_achievement_summary& summary, const QString& sKey)
{
    // Each entry of the list has the figures of one category, under its key.
    for (const Value& category : summary.category_stats.values())
        if (const Value stats = category[sKey]; !stats.isNone())
            return {stats[u"finished"_s].toUInt(), stats[u"overall"_s].toUInt()};
    return {};
}

AchievementCount AchievementCount::ofAll(const Data_v_achievement_summary& summary)
{
    return {summary.total_finished, summary.total_overall};
}

QString AchievementCount::text() const { return u"%1/%2"_s.arg(nFinished).arg(nOverall); }
