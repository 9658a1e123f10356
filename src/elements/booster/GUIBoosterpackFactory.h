#pragma once

#include "runtime/base/Object.h"

class Data_boosterpack;
class GUIBoosterPack;
class QString;
class Sprite;

// Makes the element that shows a pack:
//
//     _pack = GUIBoosterpackFactory::createByData(row, getContainer());
//     _pack->styleGUIBoosterPack()->bShadow = true;
//     _pack->setSize(126, 175);
//     _pack->setData(row);
struct GUIBoosterpackFactory {
    static Ref<GUIBoosterPack> createByData(const Data_boosterpack* dataBooster, Sprite* spParent);
    // Makes the element for a "special" pack, or for any other type that of a standard pack.
    static Ref<GUIBoosterPack> createByType(const QString& sType, Sprite* spParent);
};
