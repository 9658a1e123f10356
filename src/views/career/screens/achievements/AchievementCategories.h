#pragma once

#include "runtime/base/Literal.h"

#include <QString>

#include <array>

class Data_v_achievement_summary;

// A kind of achievement, by the name that the gateway has for it.
struct AchievementCategory {
    Literal sKey;
    Literal sLocaId;
    Literal sIcon;
};

// The categories, in the order in which the player sees them.
inline constexpr std::array<AchievementCategory, 5> AchievementCategories = {{
    {u"achievement_general", u"label_category_general", u"icons/ab_achievements_colored.swf"},
    {u"achievement_team", u"label_category_team", u"icons/ab_career_colored.swf"},
    {u"achievement_club", u"label_category_club", u"icons/ab_team_colored.swf"},
    {u"achievement_sport", u"label_category_sport", u"icons/ab_cup_colored.swf"},
    // Achievements for collectors, whatever the key says.
    {u"achievement_absolut_vyx", u"label_category_vyx", u"icons/ab_friend_list_colored.swf"},
}};

// The number of achievements, and how many of them the club has reached.
struct AchievementCount {
    static AchievementCount ofCategory(const Data_v_achievement_summary& summary, const QString& sKey);
    static AchievementCount ofAll(const Data_v_achievement_summary& summary);

    QString text() const;
    double percent() const { return nOverall > 0 ? 100.0 * double(nFinished) / double(nOverall) : 0; }

    qint64 nFinished = 0;
    qint64 nOverall = 0;
};
