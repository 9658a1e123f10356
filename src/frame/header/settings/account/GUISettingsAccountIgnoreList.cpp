#include "frame/header/settings/account/GUISettingsAccountIgnoreList.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementEvent.h"
#include "core/ui/container/GUIBlittedScrollPane.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "frame/header/settings/account/GUIIgnoreListItem.h"
#include "game/gateway/FriendsGateway.h"
#include "game/records/DataNews.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "runtime/base/Error.h"

constexpr double PanelMargin = 16;

void GUISettingsAccountIgnoreList::init()
{
    GUISettingsBaseContentContainer::init();
    _nContainerWidth = 350;
    _nContainerHeight = 280;
}

void GUISettingsAccountIgnoreList::initContent()
{
    _read.start([] { return FriendsGateway::contacts(Contacts::Ignored); },
                {this, &GUISettingsAccountIgnoreList::onList});
}

void GUISettingsAccountIgnoreList::onList(const Ref<DataVect>& records)
{
    const QList<Ref<Data_buddylist>> ignored = records->getElements<Data_buddylist>();
    if (ignored.isEmpty())
        return showEmpty();
    buildList();
    buildButton();
    // A row that can't be shown must not take the others with it.
    for (const Ref<Data_buddylist>& record : ignored)
        guard([&] { addRow(record); });
    placeRows();
}

void GUISettingsAccountIgnoreList::buildList()
{
    constexpr double Below = 64, Inset = 8, ScrollBarSize = 25;
    _panel = make<GUI_KQ_Content>(getContainer());
    _panel->styleGUIContent()->rounding.setAll(1);
    _panel->styleGUI_KQ_Content()->colorGradDescrBG = {{UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT}, {1}, {0}};
    _panel->setSize(_width - 2 * PanelMargin, _height - Below);
    _panel->move(PanelMargin, PanelMargin);

    _pane = make<GUIBlittedScrollPane>(_panel->getContainer());
    _pane->styleGUIBlittedScrollPane()->nMarginBottom = 2;
    _pane->styleGUIBlittedScrollPane()->nScrollBarSize = ScrollBarSize;
    _pane->setSize(_panel->getContainerWidth() - 2 * Inset, _panel->getContainerHeight() - 2 * Inset);
    _pane->move(Inset, Inset);
}

void GUISettingsAccountIgnoreList::buildButton()
{
    constexpr double Air = 48, Gap = 8;
    const QString sLabel = GLocale::getLang(u"label_ignorebutton"_s);
    _btnRemove = make<GUI_KQ_Button>(getContainer());
    setUpButton(*_btnRemove,
                {.w = GUIText::calcTextWidth(sLabel, _btnRemove->styleGUIButton()->styleGUITextLabel) + Air,
                 .h = Style::BUTTON_HEIGHT()},
                {}, {this, &GUISettingsAccountIgnoreList::onRemove});
    _btnRemove->setLabel(sLabel);
    _btnRemove->move(_width - PanelMargin - _btnRemove->width(), _panel->y() + _panel->height() + Gap);
    _btnRemove->disable();
}

void GUISettingsAccountIgnoreList::addRow(const Ref<Data_buddylist>& record)
{
    constexpr double MarginsAndScrollBar = 57, Outline = 2;
    const auto item = make<GUIIgnoreListItem>(_pane->getContainer());
    StyleIgnoreListItem& style = *item->styleIgnoreListItem();
    // An item is no wider than the list beside its scroll bar.
    style.itemWidth = std::min(_width - MarginsAndScrollBar, _pane->getContainerWidth() - Outline);
    item->setSize(style.itemWidth, style.itemHeight);
    item->setItemData(record);
    item->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUISettingsAccountIgnoreList::onSelect});
    _rows.append({record, item});
}

void GUISettingsAccountIgnoreList::placeRows()
{
    constexpr double Step = 53;
    for (qsizetype i = 0; i < _rows.size(); ++i)
        _rows[i].item->move(1, 1 + Step * double(i));
    _pane->update();
}

void GUISettingsAccountIgnoreList::showEmpty()
{
    constexpr double Height = 70;
    _nContainerHeight = quint32(Height);
    setContentSize();
    makeText(getContainer(), {MARGIN, MARGIN, _width - 2 * MARGIN}, greyText().wrapped().lineSpacing(4),
             u"text_ignore_empty"_s);
}

void GUISettingsAccountIgnoreList::onSelect(const ElementEvent& event)
{
    constexpr bool Selected = true;
    const Ref<GUIIgnoreListItem> tapped = as<GUIIgnoreListItem>(event.element());
    const Ref<GUIIgnoreListItem> before = std::exchange(_selected, tapped);
    // The tapped item has changed its own state already. A second tap takes the choice back.
    if (before == tapped)
        _selected = nullptr;
    else if (before)
        before->setItemState(!Selected);
    enableIf(_btnRemove, bool(_selected));
}

void GUISettingsAccountIgnoreList::onRemove()
{
    const auto row = std::ranges::find(_rows, _selected, &Row::item);
    _btnRemove->disable();
    for (const Row& other : _rows)
        other.item->hide();
    _pane->startWaiting();
    _removeCall.start(FriendsGateway::remove(*row->record, Contacts::Ignored),
                      {this, &GUISettingsAccountIgnoreList::onRemoved},
                      {this, &GUISettingsAccountIgnoreList::onNotRemoved});
}

void GUISettingsAccountIgnoreList::onRemoved()
{
    _rows.removeIf([&](const Row& row) { return row.item == _selected; });
    std::exchange(_selected, nullptr)->destroy();
    stopRemoving();
    if (!_rows.isEmpty())
        return placeRows();
    _panel->destroy();
    _btnRemove->destroy();
    showEmpty();
}

void GUISettingsAccountIgnoreList::onNotRemoved()
{
    stopRemoving();
    _btnRemove->enable();
}

void GUISettingsAccountIgnoreList::stopRemoving()
{
    _pane->stopWaiting();
    for (const Row& row : _rows)
        row.item->show();
}
