#pragma once

#include <QString>

class Data_reward;

// How a reward of an achievement looks, and what it is called. Some have no picture and are not shown: career points,
// which stand elsewhere, and kinds that the client does not know.
struct AchievementReward {
    static AchievementReward of(const Data_reward& reward);

    QString sImage;
    QString sName;
};
