#include "look/controls/datagrid/GUIDataGridCell_Tactic.h"

#include "core/datas/DataVect.h"
#include "core/loader/AssetTable.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataCard.h"
#include "game/stores/ConstantDataStorage.h"
#include "look/controls/GUIField.h"
#include "look/controls/card/GUICard.h"

void GUIDataGridCell_Named::place(GUIElement* picture)
{
    constexpr double Gap = 4;
    picture->move((_width - picture->width()) / 2, std::floor((_height - picture->height()) / 2), Rounded);
    _txtName = makeText(this, {0, std::round(picture->y() + picture->height() + Gap), _width},
                        colorText(Style::TEXT_COLOR_DATAGRID()).small().center());
}

void GUIDataGridCell_Tactic::build()
{
    _field = make<GUIField>(this);
    _field->setSize(DEF_WIDTH, GUIField::getHeightByWidth(DEF_WIDTH));
    place(_field);
}

void GUIDataGridCell_Tactic::setValue(const Value& oValue)
{
    const QString sTactic = oValue.toText();
    const bool bIsNone = sTactic.isEmpty() || sTactic == u"none";
    _field->setTacticsMarking(bIsNone ? QString() : AssetsField.path(u"TACTICS_"_s + sTactic.toUpper()));
    _txtName->setLocaText(bIsNone ? u"label_notactic"_s : u"label_"_s + sTactic);
}

void GUIDataGridCell_Card::build()
{
    _card = make<GUICard>(this);
    place(_card);
}

void GUIDataGridCell_Card::setValue(const Value& oValue)
{
    const Ref<const DataVect> cards = ConstantDataStorage::dataVectCards();
    auto* const card = oValue.isNone() || !cards ? nullptr : cards->getElementById<Data_card>(oValue.toUInt());
    _card->bIsVisible(card);
    if (card)
        _card->setData(card);
    _txtName->setLocaText(card ? u"label_card_"_s + card->name + u"_short"_s : u"label_nocard"_s);
}
