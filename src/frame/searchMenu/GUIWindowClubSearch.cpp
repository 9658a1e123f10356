#include "frame/searchMenu/GUIWindowClubSearch.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementMouseEvent.h"
#include "core/loader/AssetTable.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Image.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "elements/search/ClubSearch.h"
#include "game/records/DataClub.h"
#include "game/rules/Navigation.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUI_KQ_CheckBox.h"
#include "look/controls/MakeButton.h"
#include "look/controls/WhiteHead.h"
#include "look/controls/datagrid/GUIDataGridCell_HtmlText.h"
#include "look/panels/GUI_KQ_Content.h"
#include "runtime/text/Letters.h"

static constexpr double Margin = 24, Top = 16, BoxHeight = 92, BoxesWidth = 152;
static constexpr Rgb OnDark = 0xFFFFFF;

void GUIWindowClubSearch::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(700, 560);
}

void GUIWindowClubSearch::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
    styleGUIWindow()->bDrawOkButton = false;
}

void GUIWindowClubSearch::build()
{
    GUI_KQ_Window::build();
    setLocaTitle(u"label_search_caps"_s);
    buildBoxes();
    buildInput();
    buildTable();
}

void GUIWindowClubSearch::buildBoxes()
{
    const auto box = make<GUI_KQ_Content>(getContainer());
    box->setSize(BoxesWidth, BoxHeight);
    box->move(Margin, Top);
    _cbManager = addBox(box->getContainer(), 22, u"label_managername"_s);
    _cbClub = addBox(box->getContainer(), 54, u"label_clubname"_s);
}

Ref<GUI_KQ_CheckBox> GUIWindowClubSearch::addBox(KQSprite* parent, double y, const QString& sLocaId)
{
    constexpr double Size = GUI_KQ_CheckBox::STANDARD_SIZE, Left = 12;
    const auto box = make<GUI_KQ_CheckBox>(parent);
    box->styleGUICheckBox()->styleGUITextLabel->nColor = UtilsColor::COLOR_TEXT_DARKGREY_REGULAR;
    box->setSize(Size, Size);
    box->move(Left, y);
    box->setLocaLabel(sLocaId);
    box->fitLabel(BoxesWidth - 2 * Left);
    box->select();
    box->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIWindowClubSearch::search});
    return box;
}

void GUIWindowClubSearch::buildInput()
{
    constexpr double Inset = 12, Width = 180, Height = 30;
    const double x = Margin + BoxesWidth + Margin, w = getContainerWidth() - x - Margin;
    const auto box = make<GUI_KQ_Content>(getContainer());
    box->setSize(w, BoxHeight);
    box->move(x, Top);
    const double yInput = BoxHeight - Height - Inset;
    const auto text =
        makeText(box->getContainer(), {Inset, Inset / 2, w - 2 * Inset}, noteText().center(), u"text_searchinfo"_s);
    text->fitInto(yInput - Inset / 2);
    _input = make<GUIInputField>(box->getContainer());
    _input->name(u"searchText"_s);
    _input->styleGUIInputField()->styleGUITextInput->sMobileWindowTitle = GLocale::getLang(u"label_search_caps"_s);
    _input->setSize(Width, Height);
    _input->move((w - Width) / 2, yInput, Rounded);
    _input->setHintText(
        GLocale::getLang(u"label_notenoughchars"_s, Value::record({{u"min"_s, ClubSearch::FEWEST_CHARS}})));
    _input->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIWindowClubSearch::onInput});
}

void GUIWindowClubSearch::buildTable()
{
    constexpr double RowHeight = 32, HeadHeight = 30, Foot = 40;
    const double y = Top + BoxHeight + Margin;
    _table = make<GUIDatagridContainer>(getContainer());
    _table->styleGUIDatagridContainer()->dataGridPadding.nB += Foot;
    StyleGUIDataGrid& style = *_table->styleGUIDatagridContainer()->styleGUIDataGrid;
    style.bHasScrollPane = style.bIsSortable = style.bIsSelectable = true;
    style.bHasAdditionalCellSeperatorLines = true;
    style.nCellHeight = RowHeight;
    style.nHeaderHeight = _table->styleGUIContainer()->nHeightTitleBar = HeadHeight;
    // Darkens the columns about the club, and so sets them off from those about its manager.
    style.styleGUIDataGridRow->aCellsWithDarkBackground = {3, 4, 5, 6};
    _table->setSize(getContainerWidth() - 2 * Margin, getContainerHeight() - y - Margin);
    _table->move(Margin, y);

    GUIDataGrid& grid = *_table->dataGrid();
    const auto add = [&](const QString& sName, double nWidth, const ClassCell& cell, const QString& sHead,
                         const QString& sAlign = GUI_Enum_Alignment::CENTER, SortType sort = SortType::AsNumber) {
        grid.addColumn(sName, nWidth, cell, whiteHead(sHead, sAlign, sort));
    };
    const QString sLeft = GUI_Enum_Alignment::LEFT;
    add(u"top"_s, 0.06, classOf<GUIDataGridCell_Image>(), u"unique_top"_s, GUI_Enum_Alignment::CENTER,
        SortType::AsText);
    add(u"manager"_s, 0.245, classOf<GUIDataGridCell_IconHtmlText>(), u"label_manager"_s, sLeft, SortType::AsText);
    ColumnParams level = whiteHead({});
    level.sImage = u"icons/header_level.swf"_s;
    grid.addColumn(u"level"_s, 0.05, classOf<GUIDataGridCell_Number>(), level);
    add(u"club"_s, 0.245, classOf<GUIDataGridCell_HtmlText>(), u"label_club"_s, sLeft, SortType::AsText);
    add(u"best11"_s, 0.1, classOf<GUIDataGridCell_IconText>(), u"label_best11"_s);
    add(u"league"_s, 0.15, classOf<GUIDataGridCell_Text>(), u"label_league"_s);
    add(u"league_country"_s, 0.15, classOf<GUIDataGridCell_IconText>(), u"label_country"_s, sLeft, SortType::AsText);
    grid.addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIWindowClubSearch::onSelect});
    grid.addEventListener(ElementMouseEvent::DOUBLE_CLICK_EVENT, {this, &GUIWindowClubSearch::onVisit});

    _btnProfile = makeButton(getContainer(), {}, u"label_profilebutton_caps"_s, {this, &GUIWindowClubSearch::onVisit});
    _btnProfile->move(_table->x() + _table->width() - _btnProfile->width() - 8,
                      _table->y() + _table->height() - Foot + (Foot - _btnProfile->height()) / 2, Rounded);
    _btnProfile->hide();
    _read.panel(_table);
    buildNote();
    showNote(u"text_no_searchstring"_s);
}

void GUIWindowClubSearch::buildNote()
{
    constexpr double NoteHeight = 30, Side = 8, Above = 4;
    KQSprite* const parent = _table->getContainer();
    const double w = _table->getContainerWidth(), h = _table->getContainerHeight(), wNote = std::round(w / 2);
    // Covers the table with white while it has no hits.
    _shEmpty = ShapePool::getShape(parent);
    Pen(_shEmpty).drawRect(1, 0, w - 2, h - 1, UtilsColor::COLOR_WHITE);
    _note = make<GUI_KQ_Content>(parent);
    _note->setSize(wNote, NoteHeight);
    _note->move((w - wNote) / 2, (h - NoteHeight) / 2, Rounded);
    _txtNote = makeText(_note->getContainer(), {Side, Above, wNote - 2 * Side, NoteHeight - 2 * Above},
                        greyText().center().wrapped().vAlign(GUI_Enum_Alignment::MIDDLE));
}

void GUIWindowClubSearch::showNote(const QString& sLocaId)
{
    _shEmpty->visible(true);
    _note->show();
    _txtNote->setLocaText(sLocaId);
    _txtNote->fitInto(_txtNote->height());
}

std::optional<OpponentGateway::Named> GUIWindowClubSearch::searchedBy() const
{
    using enum OpponentGateway::Named;
    if (_cbManager->bIsSelected())
        return _cbClub->bIsSelected() ? Either : Manager;
    return _cbClub->bIsSelected() ? std::optional(Club) : std::nullopt;
}

void GUIWindowClubSearch::onInput()
{
    constexpr double SUBMIT_DELAY_TIME = 1000;
    _pause.start(SUBMIT_DELAY_TIME, {this, &GUIWindowClubSearch::search});
}

void GUIWindowClubSearch::search()
{
    const QString sText = _input->sText();
    const auto by = searchedBy();
    if (!Letters::areEnough(sText, ClubSearch::FEWEST_CHARS) || !by || (sText == _sText && by == _searchedBy))
        return;
    _sText = sText;
    _searchedBy = by;
    _btnProfile->disable();
    _note->hide();
    _read.start([=] { return OpponentGateway::search(sText, *by); }, {this, &GUIWindowClubSearch::onHits});
}

void GUIWindowClubSearch::onHits(const Ref<DataVect>& rows)
{
    const QList<Ref<Data_search_result>> hits = ClubSearch::hits(*rows);
    _table->dataGrid()->removeAllRows();
    // The last row gets a line below it.
    for (const Ref<Data_search_result>& hit : hits)
        addHit(hit, hit == hits.last());
    _btnProfile->bIsVisible(!hits.isEmpty());
    _btnProfile->disable();
    _shEmpty->visible(false);
    if (hits.isEmpty())
        showNote(u"text_no_result"_s);
}

void GUIWindowClubSearch::addHit(const Ref<Data_search_result>& hit, bool bIsLast)
{
    constexpr Rgb Grey = 0x676767;
    // More places than any league has: clubs are sorted by their league first, and then by their place there.
    constexpr int Places = 100;
    const auto flag = [](const QString& sCcode) { return AssetsFlags.path(sCcode.toUpper()); };
    const CellImage top{.sUrl = hit->isTopManager ? u"menu/ab_top_manager.swf"_s : u""_s, .nColor = Grey};
    const CellIconText manager{.sText = ClubSearch::marked(hit->account_alias, _sText),
                               .sort = hit->account_alias,
                               .sUrl = flag(hit->reg_ccode_geoIp),
                               .nColor = Grey,
                               .bTintIcon = false,
                               .sAlign = GUI_Enum_Alignment::LEFT,
                               .sIconAlign = GUI_Enum_Alignment::RIGHT};
    const CellText club{.sText = ClubSearch::marked(hit->club_name, _sText), .sort = hit->club_name, .nColor = OnDark};
    const CellIconText strength{.sText = QString::number(hit->strength11),
                                .sUrl = u"icons/strength_best11.swf"_s,
                                .nColor = OnDark,
                                .sAlign = GUI_Enum_Alignment::CENTER};
    const CellText league{
        .sLocaId = hit->league_layer > 0 ? u"label_league_and_rank"_s : u"text_no_league"_s,
        .oReplace = Value::record({{u"leaguelayer"_s, hit->league_layer}, {u"rank"_s, hit->league_pos}}),
        .sort = hit->league_layer * Places + hit->league_pos,
        .nColor = OnDark};
    const CellIconText country{.sText = hit->league_name,
                               .sUrl = flag(hit->league_flag),
                               .nColor = OnDark,
                               .bTintIcon = false,
                               .sAlign = GUI_Enum_Alignment::RIGHT,
                               .sTextAlign = GUI_Enum_Alignment::LEFT};
    _table->dataGrid()->addRow(Value::record({{u"top"_s, top},
                                              {u"manager"_s, manager},
                                              {u"level"_s, hit->career_level},
                                              {u"club"_s, club},
                                              {u"best11"_s, strength},
                                              {u"league"_s, league},
                                              {u"league_country"_s, country},
                                              {u"data"_s, hit}}),
                               bIsLast);
}

void GUIWindowClubSearch::onSelect()
{
    if (_table->dataGrid()->getSelectedRow())
        _btnProfile->enable();
}

void GUIWindowClubSearch::onVisit()
{
    const GUIDataGridRow* row = _table->dataGrid()->getSelectedRow();
    const Ref<Data_search_result> hit = row ? as<Data_search_result>(row->data()) : nullptr;
    if (!hit)
        return;
    close();
    Navigation::current().goToOpponent(ClubVisit{hit->club_id, hit->club_db});
}
