#include "frame/cardDeck/GUIBoosterCardTable.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "frame/cardDeck/CardPopup.h"
#include "frame/cardDeck/GUICardDetailView.h"
#include "game/records/DataCard.h"
#include "game/rules/UtilsCard.h"
#include "look/controls/GUI_KQ_DataGrid.h"
#include "look/controls/datagrid/GUIDataGridCell_GUICard.h"

GUIBoosterCardTable::GUIBoosterCardTable(Sprite* spParent) : GUI_KQ_Content(spParent), _popup(make<CardPopup>()) {}

void GUIBoosterCardTable::hide()
{
    GUI_KQ_Content::hide();
    _popup->close();
}

void GUIBoosterCardTable::build()
{
    constexpr double TitleHeight = 30, Side = 8, RowHeight = 43, TitleX = 15;
    GUI_KQ_Content::build();
    Pen(getBGContainer())
        .drawRoundRect(0, 0, _width, TitleHeight, Rounding(3, 3, 0, 0), UtilsColor::COLOR_INFOCONTAINER_TITLEBAR);
    makeText(getContainer(), {.x = TitleX, .h = TitleHeight}, whiteText().bold(), u"label_cardsredeemed_caps"_s);

    _dgCardTable = make<GUI_KQ_DataGrid>(getContainer());
    StyleGUIDataGrid& style = *_dgCardTable->styleGUIDataGrid();
    style.bHeaderShown = style.bHasScrollPane = style.bHasAdditionalCellSeperatorLines = true;
    style.nCellHeight = RowHeight;
    _dgCardTable->setSize(_width - 2 * Side, _height - TitleHeight - 2 * Side);
    _dgCardTable->move(Side, TitleHeight + Side);
    _dgCardTable->addColumn(u"card"_s, 0.9, classOf<GUIDataGridCell_GUICard>());
    _dgCardTable->addColumn(u"count"_s, 0.1, classOf<GUIDataGridCell_TextBold>(), {.nSortType = SortType::AsNumber});
    Pen outline(getBGContainer());
    outline.lineStyle(1, UtilsColor::COLOR_INFOCONTAINER_TITLEBAR);
    outline.drawRect(Side, TitleHeight + Side, _dgCardTable->width(), _dgCardTable->height());
}

void GUIBoosterCardTable::fillTable(const QList<CardDeckBoosterController::Card>& cards)
{
    _dgCardTable->removeAllRows();
    for (const CardDeckBoosterController::Card& entry : cards) {
        const Ref<Data_card> card = UtilsCard::getCard(entry.nCardId);
        if (!card)
            continue;
        const Value oCard = CellGUICard{.dCardData = card,
                                        .sText1 = GLocale::getLang(u"label_card_"_s + card->name + u"_short"_s),
                                        .sText2 = GLocale::getLang(u"label_rarity_"_s + card->rarity),
                                        .bText1Bold = false,
                                        .bText2Bold = true,
                                        .nVerticalMargin1 = -3};
        const Value oAmount = CellText{.sText = QString::number(entry.nAmount) + u'X', .sort = entry.nAmount};
        const Ref<GUIDataGridRow> row =
            _dgCardTable->addRow(Value::record({{u"card"_s, oCard}, {u"count"_s, oAmount}, {u"data"_s, card}}));
        row->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIBoosterCardTable::onRow});
    }
}

void GUIBoosterCardTable::onRow(const ElementEvent& event)
{
    const Ref<GUIDataGridRow> row = as<GUIDataGridRow>(event.element());
    _popup->open<GUICardDetailView>(row, GUI_Enum_Alignment::RIGHT, as<Data_card>(row->data()));
}
