#include "look/controls/datagrid/GUIDataGridCell_Flag.h"

#include "core/ui/text/MakeText.h"
#include "core/util/Given.h"
#include "game/rules/UtilsLoca.h"
#include "look/controls/GUIFlag.h"

CellFlag::operator Value() const
{
    return recordOfGiven(
        {{u"country"_s, country}, {u"showCountryName"_s, showCountryName}, {u"bAutoShowOverlay"_s, bAutoShowOverlay}});
}

void GUIDataGridCell_Flag::build()
{
    _flag = make<GUIFlag>(this);
    constexpr double Edge = 2;
    _flag->setSize(GUIElement::Unset, std::min(GUIFlag::FLAG_HEIGHT, _height - 2 * Edge));
    _flag->hide();
    _txtCountry = makeText(this, {.x = nMargin(), .h = _height}, colorText(Style::TEXT_COLOR_DATAGRID()).small());
    _txtCountry->hide();
}

void GUIDataGridCell_Flag::setValue(const Value& oValue)
{
    const Value oCountry = oValue[u"country"_s];
    _flag->bIsVisible(!oCountry.isNone());
    const bool bShowsName = isOn(oValue, u"showCountryName", false);
    _txtCountry->bIsVisible(bShowsName);
    if (oCountry.isNone())
        return _txtCountry->setText(u"-"_s);
    // Callers that know a country by its flag's picture have its code in small letters.
    const QString sCountry = UtilsLoca::getFullCountryName(oCountry.toText().toUpper(), UtilsLoca::Translated);
    _oSort = sCountry;
    _flag->styleGUIFlag()->bAutoShowOverlay = isOn(oValue, u"bAutoShowOverlay", false);
    _flag->setFlag(oCountry.toText());
    double x = (_width - _flag->width()) / 2;
    if (bShowsName) {
        constexpr double Gap = 6;
        _txtCountry->setText(sCountry);
        x = _txtCountry->x() + _txtCountry->width() + Gap;
    }
    _flag->move(x, (_height - _flag->height()) / 2);
}
