#include "views/club/screens/sponsors/GUIDataGridCell_SponsorsInfluence.h"

#include "core/ui/text/MakeText.h"

CellSponsorsInfluence::operator Value() const
{
    return Value::record({{u"sLabel"_s, sLabel}, {u"sAmount"_s, sAmount}});
}

void GUIDataGridCell_SponsorsInfluence::build()
{
    const double w = std::floor((_width - 2 * nMargin()) / 2);
    const LabelLook look = colorText(UtilsColor::COLOR_TEXT_DATAGRID_GREY).small();
    _txtLabel = makeText(this, {nMargin(), 0, w, _height}, look.wrapped(2));
    _txtAmount = makeText(this, {nMargin() + w, 0, w, _height}, look.right());
}

void GUIDataGridCell_SponsorsInfluence::setValue(const Value& oValue)
{
    _txtLabel->setText(oValue[u"sLabel"_s].toText());
    _txtAmount->setText(oValue[u"sAmount"_s].toText());
    _txtLabel->fitInto(_height);
    _txtAmount->fitInto(_height);
    _oSort = oValue[u"sAmount"_s];
}
