#include "game/rules/UtilsCard.h"

#include "core/datas/DataVect.h"
#include "game/records/DataCard.h"
#include "game/records/DataConfig.h"
#include "game/rules/ShopFront.h"
#include "game/stores/ConstantDataStorage.h"
#include "game/stores/DataStorage.h"

Data_card* UtilsCard::getCard(qint64 nCardId)
{
    const Ref<const DataVect> cards = ConstantDataStorage::dataVectCards();
    return cards ? cards->getElementById<Data_card>(nCardId) : nullptr;
}

Data_v_card_stack* UtilsCard::getStack(const Data_card& card)
{
    return as<Data_v_card_stack>(DataStorage::dataVectCardStack()->getElementByProps(
        Data_v_card_stack::DATA_ID, Value::record({{u"card_id"_s, card.card_id}})));
}

int UtilsCard::getPlayableAmount(const Data_card& card)
{
    const Data_v_card_stack* stack = getStack(card);
    return stack ? int(stack->getPlayableCardAmount()) : 0;
}

int UtilsCard::getPlayableAmount(qint64 nCardId)
{
    const Data_card* card = getCard(nCardId);
    return card ? getPlayableAmount(*card) : 0;
}

bool UtilsCard::isCardPlayable(const Data_card& card)
{
    const Data_v_card_stack* stack = getStack(card);
    return stack && !stack->card_not_usable;
}

Data_v_card_stack* UtilsCard::getStackByName(const QString& sName)
{
    Data_v_card_stack* held = nullptr;
    for (const Ref<Data_card>& card : ConstantDataStorage::dataVectCards()->getElements<Data_card>()) {
        Data_v_card_stack* stack = card->name == sName ? getStack(*card) : nullptr;
        if (stack && !stack->card_not_usable)
            return stack;
        if (stack && !held)
            held = stack;
    }
    return held;
}

bool UtilsCard::isCardPlayableByName(const QString& sName)
{
    const Data_v_card_stack* stack = getStackByName(sName);
    return stack && !stack->card_not_usable;
}

QPointF UtilsCard::getCardPosition(int nIndex, double nWidth, double nHeight, double nGapX, double nGapY)
{
    constexpr int PerRow = 3;
    return {(nIndex % PerRow) * (nWidth + nGapX), double(nIndex / PerRow) * (nHeight + nGapY)};
}

Data_card_shop* UtilsCard::getCardShop(qint64 nCardId)
{
    const Data_v_config_shop* shop = ShopFront::current().dataShopConfig();
    const Ref<const DataVect> rows = ConstantDataStorage::dataVectCardShop();
    if (!shop || !shop->card_shop_enabled || !rows)
        return nullptr;
    return as<Data_card_shop>(
        rows->getElementByProps(Data_card_shop::DATA_ID, Value::record({{u"card_id"_s, nCardId}})));
}
