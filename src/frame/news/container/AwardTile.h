#pragma once

#include "core/types/Rounding.h"
#include "runtime/base/Object.h"

#include <QList>
#include <QSizeF>

class Data_reward;
class GUILeagueAwardImage;
class QRectF;
class Sprite;

// Makes the framed tile on which news show what was won. The caller puts a picture into it.
Ref<GUILeagueAwardImage> makeAwardTile(Sprite* spParent, double nWidth, double nHeight);
// Makes a framed tile with the picture, the card or the pack of a reward in it.
Ref<GUILeagueAwardImage> makeRewardTile(Sprite* spParent, const Data_reward& reward);
// Makes a tile with the last trophy among the rewards; returns nullptr if there is none.
Ref<GUILeagueAwardImage> makeTrophyTile(Sprite* spParent, const QList<Ref<Data_reward>>& rewards,
                                        const QSizeF& size = {110, 140},
                                        const Rounding& rounding = Rounding(7, 7, 0, 0));
