#include "pending/GUICard.h"

#include "core/drawing/Pen.h"
#include "core/util/UtilsColor.h"
#include "datas/DataCard.h"

void GUICard::init()
{
    _width = 45;
    _height = 65;
}

void GUICard::setData(const Ref<Data_card>& dataCard)
{
    _dataCard = dataCard;
    Pen pen(this);
    pen.clear();
    pen.lineStyle(4, UtilsColor::getCardRarityColors(dataCard->rarity).base);
    pen.drawRoundRect(2, 2, _width - 4, _height - 4, Rounding(4, 4, 4, 4), 0xFFFFFF);
}
