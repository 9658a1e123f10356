#include "views/social/screens/mails/GUIMailsList.h"

#include "core/datas/DataVect.h"
#include "core/events/ElementMouseEvent.h"
#include "core/events/GameDataEvent.h"
#include "core/ui/controls/datagrid/Refill.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/gateway/MailGateway.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataNews.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/GUI_KQ_DataGridPageable.h"
#include "look/controls/MakeButton.h"
#include "look/controls/WhiteHead.h"
#include "look/controls/datagrid/GUIDataGridCell_Button.h"
#include "views/social/screens/mails/MailFolder.h"

static constexpr double Margin = 12;

void GUIMailsList::build()
{
    constexpr double Tools = 52, RowHeight = 34;
    const auto frame = make<GUIDatagridContainer>(this);
    frame->styleGUIDatagridContainer()->bPageable = true;
    StyleGUIDataGrid& style = *frame->styleGUIDatagridContainer()->styleGUIDataGrid;
    style.bIsSelectable = style.bHasScrollPane = true;
    style.nCellHeight = RowHeight;
    frame->setSize(_width, _height - Tools);
    _grid = as<GUI_KQ_DataGridPageable>(frame->dataGrid());
    const auto column = [&](const QString& sName, double nWidth, const ClassCell& cell, const QString& sLocaId,
                            SortType nSortType) {
        _grid->addColumn(sName, nWidth, cell, whiteHead(sLocaId, {}, nSortType));
    };
    column(u"date"_s, 0.28, classOf<GUIDataGridCell_Checkbox>(), u"label_date"_s, SortType::AsNumber);
    column(u"other"_s, 0.32, classOf<GUIDataGridCell_Text>(), _folder.sLocaOther, SortType::AsText);
    column(u"header"_s, 0.4, classOf<GUIDataGridCell_Text>(), u"label_subject"_s, SortType::AsText);
    _grid->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMailsList::onRow});
    _grid->addEventListener(GUI_KQ_DataGridPageable::PAGING_ACTION_PREV, {this, &GUIMailsList::onPrevious});
    _grid->addEventListener(GUI_KQ_DataGridPageable::PAGING_ACTION_NEXT, {this, &GUIMailsList::onNext});
    buildTools();
    _pageRead.panel(frame);
    if (_folder.isReceived())
        NotificationSystem::getInstance()->addEventListener(GameNotificationEventGetPrivateMessage::TYPE,
                                                            {this, &GUIMailsList::onNews});
}

void GUIMailsList::buildTools()
{
    _btnDelete = makeButton<GUIOrderButton<>>(this, {}, u"label_delete_caps"_s, {this, &GUIMailsList::onDelete},
                                              u"deleteMails"_s);
    _btnDelete->bRedColored(true);
    _btnDelete->move(_width - _btnDelete->width(), _height - _btnDelete->height());
    _boxAll = make<GUI_KQ_CheckBox>(this);
    _boxAll->name(u"allMails"_s);
    _boxAll->setSize();
    _boxAll->move(Margin, _btnDelete->y() + (_btnDelete->height() - _boxAll->height()) / 2, Rounded);
    _boxAll->setLocaLabel(u"label_mark_all"_s);
    _boxAll->fitLabel(_btnDelete->x() - 2 * Margin);
    _boxAll->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMailsList::onAll});
    updateTools();
}

// Pages

void GUIMailsList::load(int nPage)
{
    _nAsked = nPage;
    _pageRead.start([this, nPage] { return _folder.readPage(nPage); }, {this, &GUIMailsList::onPage},
                    {this, &GUIMailsList::onNoPage});
}

void GUIMailsList::onPage(const Ref<DataVect>& rows)
{
    const QList<qint64> before = ticked();
    const QList<Ref<Data_private_message>> mails = rows->getElements<Data_private_message>();
    const int nPage = rows->meta()[u"messageChunk"_s].toInt(), nFound = rows->meta()[u"foundRows"_s].toInt();
    // A page that is read anew stays scrolled and sorted as it is. Another page begins at its top, in the server's
    // order.
    if (nPage == _grid->nCurrentChunk()) {
        refill(_grid, [&] { fill(mails, nPage, nFound); });
    } else {
        _grid->clearAll();
        fill(mails, nPage, nFound);
    }
    // The ticks stay: the page may have been read anew because of a new mail, while the player was ticking others.
    forEachBox([&](GUICheckBox& box, const Data_private_message& mail) {
        box.select(before.contains(mail.private_message_id));
        box.addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIMailsList::updateTools});
    });
    updateTools();
    if (mails.isEmpty())
        _pageRead.showEmpty();
}

void GUIMailsList::fill(const QList<Ref<Data_private_message>>& mails, int nPage, int nFound)
{
    constexpr int VisibleRows = 10;
    if (mails.isEmpty())
        return _grid->clearAll();
    const int nPages = (nFound + MailGateway::PageSize - 1) / MailGateway::PageSize;
    _grid->configurePaging(nPages, MailGateway::PageSize, VisibleRows);
    std::vector<Value> values;
    for (const Ref<Data_private_message>& mail : mails)
        values.push_back(rowOf(mail));
    _grid->setData(values, nPage);
}

// Lets the player turn the page again: his tap has disabled the bar until a page comes, and none does.
void GUIMailsList::onNoPage() { _grid->enablePaging(); }

void GUIMailsList::onPrevious() { load(_grid->nCurrentChunk() - 1); }
void GUIMailsList::onNext() { load(_grid->nCurrentChunk() + 1); }

int GUIMailsList::nWantedPage() const { return _pageRead.isRunning() ? _nAsked : std::max(0, _grid->nCurrentChunk()); }

// Reads the first page anew, unless the player reads older mails, or has just turned to them.
void GUIMailsList::onNews()
{
    if (nWantedPage() == 0)
        load();
}

Value GUIMailsList::rowOf(const Ref<Data_private_message>& mail) const
{
    const bool bBold = _folder.isReceived() && mail->bNew;
    const auto text = [&](const QString& sText) {
        constexpr int MaxLines = 2;
        return CellText{.sText = sText, .bBold = bBold, .nMargin = Margin, .nMaxLines = MaxLines};
    };
    return Value::record({{u"date"_s, CellCheckbox{.sLabel = Conversion::stampToDateString(mail->stamp),
                                                   .bBold = bBold,
                                                   .sort = mail->stamp,
                                                   .nMarginCheckbox = Margin}},
                          {u"other"_s, text(_folder.otherAlias(*mail))},
                          {u"header"_s, text(mail->header)},
                          {u"data"_s, mail}});
}

// Reading a mail

void GUIMailsList::onRow()
{
    const GUIDataGridRow* const row = _grid->getSelectedRow();
    const Ref<Data_private_message> mail = row ? as<Data_private_message>(row->data()) : nullptr;
    if (!mail)
        return;
    if (std::exchange(mail->bNew, false))
        _grid->updateRow(_grid->nCurrentSelectedRow(), rowOf(mail));
    _nTapped = mail->private_message_id;
    dispatchEvent(ElementEvent(ElementEvent::SELECT_EVENT, this));
    _mailRead.start(MailGateway::mail(mail->private_message_id), {this, &GUIMailsList::onMail});
}

void GUIMailsList::onMail(const Ref<DataVect>& rows)
{
    if (const Ref<Data_private_message> mail = rows->getElement<Data_private_message>())
        dispatchEvent(GameDataEvent(MAIL_OPENED, mail));
}

void GUIMailsList::deselect()
{
    _mailRead.drop();
    _nTapped = 0;
    _grid->selectRow(-1);
}

// Deleting mails

template <class Do>
void GUIMailsList::forEachBox(Do what) const
{
    for (const Ref<GUIDataGridRow>& row : _grid->getVectRowsWithoutOverlays())
        if (const auto* const mail = as<Data_private_message>(row->data()))
            what(*as<GUIDataGridCell_Checkbox>(row->getCellAt(0))->checkbox(), *mail);
}

QList<qint64> GUIMailsList::ticked() const
{
    QList<qint64> ids;
    forEachBox([&](const GUICheckBox& box, const Data_private_message& mail) {
        if (box.bIsSelected())
            ids.append(mail.private_message_id);
    });
    return ids;
}

void GUIMailsList::updateTools()
{
    int nUnticked = 0;
    forEachBox([&](const GUICheckBox& box, const Data_private_message&) { nUnticked += !box.bIsSelected(); });
    const bool bHasTicked = !ticked().isEmpty();
    // Whoever ticks the mails one by one has not chosen "all".
    _boxAll->select(_boxAll->bIsSelected() && bHasTicked && nUnticked == 0);
    if (_deleteCall.isRunning())
        _btnDelete->disable();
    else if (bHasTicked)
        _btnDelete->enable();
    else
        _btnDelete->disable(GLocale::getLang(u"text_checktodelete"_s));
}

void GUIMailsList::onAll()
{
    forEachBox([&](GUICheckBox& box, const Data_private_message&) { box.select(_boxAll->bIsSelected()); });
    updateTools();
}

void GUIMailsList::onDelete()
{
    const QList<qint64> ids = ticked();
    _deleteCall.start(MailGateway::remove(ids), {this, [=, this] { onDeleted(ids); }},
                      {this, &GUIMailsList::updateTools}, u"delete_message"_s);
    updateTools();
}

void GUIMailsList::onDeleted(const QList<qint64>& ids)
{
    load(nWantedPage());
    // The open mail may be among the deleted ones, since a tap that ticks a mail also opens it.
    if (!ids.contains(_nTapped))
        return;
    _mailRead.drop();
    dispatchEvent(Event(MAIL_DELETED));
}
