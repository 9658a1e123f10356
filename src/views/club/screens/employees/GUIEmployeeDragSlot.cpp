#include "views/club/screens/employees/GUIEmployeeDragSlot.h"

#include "core/drawing/Pen.h"
#include "core/ui/dragging/GUIDragItem.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/employee/GUIEmployeePortrait.h"
#include "game/records/DataEmployee.h"
#include "game/rules/UtilsEmployee.h"

namespace {

class GUIDragItemEmployee : public GUIDragItem {
public:
    // nFreeAtRight is the width beside the texts that something else needs.
    explicit GUIDragItemEmployee(Sprite* spParent, double nFreeAtRight = 0)
        : GUIDragItem(spParent),
          _nFreeAtRight(nFreeAtRight)
    {}

    Ref<GUIDragItem> createItem(Sprite* spParent) const override { return make<GUIDragItemEmployee>(spParent); }

protected:
    void build() override
    {
        constexpr double Margin = 8;
        GUIDragItem::build();
        make<GUI_KQ_Content>(getContent())->setSize(_width, _height);
        _portrait = make<GUIEmployeePortrait>(getContent());
        _portrait->styleEmployeePortrait()->bShowTrainingState = true;
        // Shows the whole figure: only his clothes tell a former footballer from the staff.
        _portrait->styleEmployeePortrait()->bIsCloseUp = false;
        _portrait->setSize(_height, _height);
        const double x = _height + Margin, w = _width - x - Margin - _nFreeAtRight, h = _height / 2;
        _txtName = makeText(getContent(), {x, 2, w, h}, greyBoldText());
        _txtRole = makeText(getContent(), {x, h - 2, w, h}, greyText().small());
    }
    void update() override
    {
        const auto& employee = static_cast<const Data_employee&>(*data());
        _portrait->setData(*employee.v_employee_portrait);
        _txtName->setText(UtilsEmployee::getFullName(employee));
        _txtName->fitInto(_height / 2);
        const QString sRole = employee.v_employee_type.isEmpty()
                                  ? GLocale::getLang(u"label_former_player"_s)
                                  : GLocale::getLang(u"label_staff_"_s + employee.v_employee_type);
        _txtRole->setText(sRole + u", "_s + GLocale::getLang(u"label_skill_colon"_s) + u' ' +
                          Conversion::number(employee.skill));
        _txtRole->fitInto(_height / 2);
    }

private:
    const double _nFreeAtRight;
    Ref<GUIEmployeePortrait> _portrait;
    Ref<GUIText> _txtName;
    Ref<GUIText> _txtRole;
};

} // namespace

void GUIEmployeeDragSlot::buildItem(KQSprite* spAnchorItem)
{
    // In the training's slot stands the cross that empties it.
    constexpr double Cross = 34;
    _item = make<GUIDragItemEmployee>(spAnchorItem, _owner ? 0 : Cross);
}

void GUIEmployeeDragSlot::drawBackground()
{
    GUIDragTargetSlot::drawBackground();
    Pen pen(_spBG);
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE_LIGHT);
    pen.drawRect(0, 0, _width, _height, UtilsColor::COLOR_CONTAINER_BG_GRAY_LIGHT);
}

void GUIEmployeeDragSlot::highlight(bool bHighlight)
{
    drawBackground();
    if (!bHighlight)
        return;
    constexpr double Line = 3;
    Pen pen(_spBG);
    pen.lineStyle(Line, UtilsColor::COLOR_SELECTION_MARK);
    pen.drawRect(0, 0, _width, _height);
}

Ref<Data_employee> GUIEmployeeDragSlot::employee() const { return as<Data_employee>(itemData()); }

bool GUIEmployeeDragSlot::checkPolicy(const GUIDragItem* item) const
{
    // While somebody is learning, the training's slot is disabled.
    return !bIsDisabled() && GUIDragTargetSlot::checkPolicy(item) && (!_owner || item->data() == _owner);
}
