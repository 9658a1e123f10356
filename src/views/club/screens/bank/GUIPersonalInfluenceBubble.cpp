#include "views/club/screens/bank/GUIPersonalInfluenceBubble.h"

#include "core/drawing/Pen.h"
#include "core/pools/ShapePool.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "elements/employee/GUIEmployeeRecord.h"
#include "game/records/DataConfig.h"
#include "game/records/DataEmployee.h"
#include "game/rules/Navigation.h"
#include "game/rules/UtilsEmployee.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"

void GUIPersonalInfluenceBubble::init()
{
    GUIContextContainer::init();
    _width = 560;
    _height = 405;
    StyleGUISimpleContextContainer& place = *styleGUISimpleContextContainer();
    place.bCenterInParent = true;
    place.lineStyleDescrOutline.nAlpha = 0;
    StyleGUIContextContainer& style = *styleGUIContextContainer();
    style.nHeightTitleBar = 40;
    style.bDrawSeperator = false;
    style.bDrawLightBG = true;
    style.inlayColorGradDescr.aColor = {UtilsColor::COLOR_WHITE};
}

void GUIPersonalInfluenceBubble::build()
{
    // Moves the bubble from the button's side into the middle of the view, where it needs no peak.
    StyleGUISimpleContextContainer& place = *styleGUISimpleContextContainer();
    const GUIElement& button = *alignElement();
    const double xBeside = button.rectTo(parent(), {0, 0, button.width(), button.height()}).right();
    place.nPeakHeightFactor = 0;
    place.nContextOffsetX = Style::VIEW_POS_X() + (Style::VIEW_WIDTH() - _width) / 2 - xBeside;
    GUIContextContainer::build();
    setLocaTitle(u"label_staff_economist_caps"_s);
    constexpr QPointF Card(30, 60), EmptyCard(40, 90);
    const auto record = make<GUIEmployeeRecord>(getContainer());
    record->pVacancy = EmptyCard - Card;
    record->setSize();
    record->move(Card.x(), Card.y());
    record->setType(GUI_Enum_Employee::EMPLOYEE_TYPE_ECONOMIST);
    buildInfluences(bool(record->employee()));
    makeButton(getContainer(), {347, 310, 136}, u"label_tostaff_caps"_s, {this, &GUIPersonalInfluenceBubble::onStaff});
}

// Shows the usual rates, and what the economist adds to them.
void GUIPersonalInfluenceBubble::buildInfluences(bool bHasEconomist)
{
    // Each duration of an investment has its own yield. The box has room for one: that of the second.
    constexpr int Second = 1;
    const auto box = make<GUIInfoContainer>(getContainer());
    box->setSize(230, 190);
    box->move(300, 100);
    box->setLocaTitle(u"label_influences_smallcaps"_s);
    KQSprite* const parent = box->getContainer();
    const auto add = [&](double y, const QString& sLocaId, const QString& sValue, bool bIsBonus) {
        constexpr double xLabel = 20, LabelWidth = 130, xValue = 150, ValueWidth = 60;
        makeText(parent, {xLabel, y, LabelWidth}, greyText().bold(bIsBonus), sLocaId)->fitIntoLine();
        const LabelLook look = bIsBonus ? colorText(UtilsColor::COLOR_KQ_GREEN) : greyText();
        const Ref<GUIText> value = makeText(parent, {xValue, y, ValueWidth}, look.bold().right());
        value->setText(sValue);
        value->fitIntoLine();
    };
    const auto percent = [](double nRate) { return Conversion::numToPercentage(nRate, 2); };
    const auto addRates = [&](double yBase, double yBonus, const QString& sLocaId, double nBase, double nNow) {
        add(yBase, sLocaId, percent(nBase), false);
        add(yBonus, u"label_bonus"_s, bHasEconomist ? percent(nNow - nBase) : u"0"_s, true);
    };
    addRates(20, 50, u"label_base_yield"_s, _rules->base_return_rates.values().value(Second).toNumber(),
             _rules->return_rates.values().value(Second).toNumber());
    addRates(100, 130, u"label_base_interest"_s, double(_rules->base_interest_rate), _rules->interest_rate);
    Pen pen(ShapePool::getShape(parent));
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawDottedLine(20, 80, 210, 80);
}

void GUIPersonalInfluenceBubble::onStaff()
{
    closeAtOnce();
    Navigation::current().goToUser(UtilsViewScreen::getScreenClass(u"club"_s, u"employees"_s));
}
