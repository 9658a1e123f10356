#pragma once

#include "runtime/base/Object.h"

#include <QList>

class Data_reward;
class GUILeagueAwardImage;
class QRectF;
class Sprite;

// Makes the framed tile on which news show what was won. The caller puts a picture into it.
Ref<GUILeagueAwardImage> makeAwardTile(Sprite* spParent, double nWidth, double nHeight);
// Makes such a tile with the picture, the card or the pack of a reward in it.
Ref<GUILeagueAwardImage> makeRewardTile(Sprite* spParent, const Data_reward& reward);
// Makes a tile with the last trophy among the rewards; returns nullptr if there is none.
Ref<GUILeagueAwardImage> makeTrophyTile(Sprite* spParent, const QList<Ref<Data_reward>>& rewards);
