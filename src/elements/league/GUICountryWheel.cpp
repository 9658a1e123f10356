#include "elements/league/GUICountryWheel.h"

#include "core/events/ElementEvent.h"
#include "core/util/UtilsColor.h"
#include "game/records/DataClub.h"
#include "game/rules/UtilsLoca.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Spinner.h"
#include "look/controls/datagrid/GUIDataGridCell_Flag.h"

static constexpr Literal NameColumn = u"name";

void GUICountryWheel::init()
{
    GUI_KQ_Content::init();
    styleGUI_KQ_Content()->colorGradDescrBG = {{0xF6F6F6}, {1}, {0}};
    styleGUI_KQ_Content()->lineStyleDescrOutline = {1, 0xCCCCCC};
}

void GUICountryWheel::build()
{
    constexpr double Inset = 8;
    GUI_KQ_Content::build();
    _spinner = make<GUI_KQ_Spinner>(getContainer());
    _spinner->setSize(_width - 2 * Inset, _height - 2 * Inset);
    _spinner->move(Inset, Inset);
    _spinner->addItemColumn(NameColumn, 0.75, classOf<GUIDataGridCell_TextBold>());
    _spinner->addItemColumn(u"flag"_s, 0.25, classOf<GUIDataGridCell_Flag>());
    _spinner->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICountryWheel::onChange});
}

void GUICountryWheel::setCountries(const QStringList& aCcodes, int nSelected)
{
    _spinner->deleteAllItems();
    _aCcodes = aCcodes;
    for (int i = 0; i < aCcodes.size(); ++i)
        _spinner->addItem(make<ItemData>(Value::record(
                              {{NameColumn, nameCell(i)}, {u"flag"_s, CellFlag{.country = aCcodes[i].toLower()}}})),
                          !AGUIItemControl::UpdateNow);
    if (nSelected < aCcodes.size())
        _spinner->selectItemAt(nSelected);
}

void GUICountryWheel::select(const QString& sCcode)
{
    const auto isIt = [&](const QString& other) { return other.compare(sCcode, Qt::CaseInsensitive) == 0; };
    const auto found = std::ranges::find_if(_aCcodes, isIt);
    if (const int nIndex = int(found - _aCcodes.begin()); found != _aCcodes.end() && nIndex != this->nIndex())
        _spinner->selectItemAt(nIndex);
}

void GUICountryWheel::markSelected(bool bMark)
{
    // The usual blue could not be read on the grey ground of the selected row.
    constexpr Rgb DarkBlue = 0x10366B;
    _spinner->selectedColor(bMark ? DarkBlue : GUI_KQ_Spinner::SELECTED_COLOR);
}

int GUICountryWheel::nIndex() const { return _spinner->getSelectedIndex(); }
QString GUICountryWheel::sCcode() const { return _aCcodes.value(nIndex()); }

Value GUICountryWheel::nameCell(int nIndex) const
{
    const QString sCcode = _aCcodes[nIndex].toUpper();
    const Data_club* own = DataStorage::dataClub();
    const bool bOwn = bMarksOwnCountry && own && own->club_db.toUpper() == sCcode;
    return CellText{.sLocaId = UtilsLoca::getFullCountryName(sCcode),
                    .nColor = bOwn ? UtilsColor::COLOR_TEXT_BLUE : UtilsColor::COLOR_TEXT_DARKGREY_BOLD};
}

void GUICountryWheel::onChange() { dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this)); }
