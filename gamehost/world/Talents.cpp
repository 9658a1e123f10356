#include "gamehost/world/Talents.h"

void trainTalent(Value player, double points, const Value& pointsPerLevel)
{
    int level = player[u"talent_level"_s].toInt(), opened = player[u"talent_activated"_s].toInt();
    points += player[u"talent_progress"_s].toNumber();
    while (opened > 0 && points >= pointsPerLevel.at(level).toNumber()) {
        points -= pointsPerLevel.at(level).toNumber();
        ++level;
        --opened;
    }
    player.set(u"talent_level"_s, level);
    player.set(u"talent_activated"_s, opened);
    // Points beyond the last level that is open are lost.
    player.set(u"talent_progress"_s, opened > 0 ? points : 0.0);
}
