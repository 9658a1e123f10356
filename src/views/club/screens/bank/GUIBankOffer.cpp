#include "views/club/screens/bank/GUIBankOffer.h"

#include "container/GUIInfoContainer.h"
#include "controls/BareTable.h"
#include "controls/GUI_KQ_Button.h"
#include "controls/GUI_KQ_TextStepper.h"
#include "controls/SmallText.h"
#include "core/events/ElementMouseEvent.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "datas/DataConfig.h"
#include "elements/thermometer/GUIBaseThermometer.h"
#include "views/club/screens/bank/GUIPersonalInfluenceBubble.h"

static constexpr double Margin = 10, RowHeight = 24;
// Of money, on the slider.
static constexpr qint64 Thousand = 1000;
static constexpr int Week = 7;

void GUIBankOffer::build()
{
    constexpr double Button = 46;
    constexpr int RuleRows = 5;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->setSize(_width - Button - Margin,
                   panel->styleGUIContainer()->nHeightTitleBar + RuleRows * RowHeight + Margin);
    panel->setLocaTitle(u"label_bank_terms"_s);
    _rules = bareTable(panel->getContainer(), RowHeight);
    _rules->styleGUIDataGrid()->bHasAdditionalRowSeperatorLines = true;
    _rules->setSize(panel->width() - 2 * Margin, RuleRows * RowHeight);
    _rules->move(Margin, Margin / 2);
    _rules->addColumn(u"label"_s, 0.65, classOf<GUIDataGridCell_Text>(), aligned(GUI_Enum_Alignment::LEFT));
    _rules->addColumn(u"value"_s, 0.35, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));

    _btnInfluence = make<GUI_KQ_Button>(getContent());
    _btnInfluence->name(u"influence"_s);
    _btnInfluence->setSize(Button, Button);
    _btnInfluence->move(_width - Button, 0);
    _btnInfluence->addIcon(u"menu/ab_personal.swf"_s, GUI_Enum_Alignment::CENTER);
    _btnInfluence->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIBankOffer::onInfluence});
    buildForm(panel->height() + Margin);
    _bank->addEventListener(BankController::DATA_COMPLETE, {this, &GUIBankOffer::update});
    update();
}

void GUIBankOffer::onDestroy()
{
    if (_influence)
        _influence->destroy();
    GUIElement::onDestroy();
}

void GUIBankOffer::buildForm(double y)
{
    const bool bIsLoan = _kind == BankController::Loan;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->setSize(_width, _height - y);
    panel->move(0, y);
    panel->setLocaTitle(bIsLoan ? u"label_new_loan"_s : u"label_new_investment"_s);
    KQSprite* const parent = panel->getContainer();
    const double w = panel->getContainerWidth() - 2 * Margin;
    _slider = make<GUIBaseThermometer>(parent);
    _slider->styleGUIBaseThermometer()->valueIcon = u" "_s + GLocale::getLang(u"label_thousand_short"_s);
    _slider->setSize(w);
    _slider->move(Margin, Margin);
    _slider->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIBankOffer::onChange});
    const double yDuration = _slider->y() + 70;
    if (!bIsLoan) {
        _stpDuration = make<GUI_KQ_TextStepper>(parent);
        _stpDuration->setSize(w, RowHeight);
        _stpDuration->move(Margin, yDuration);
        _stpDuration->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIBankOffer::onChange});
    }
    _txtResult = makeSmallText(parent, Margin, yDuration + RowHeight + Margin, w);
    _btnDeal = make<GUI_KQ_Button>(parent);
    _btnDeal->name(bIsLoan ? u"dealLoan"_s : u"dealInvestment"_s);
    _btnDeal->setSize(w);
    _btnDeal->move(Margin, panel->getContainerHeight() - _btnDeal->height() - Margin);
    _btnDeal->setLocaLabel(bIsLoan ? u"label_take_loan_caps"_s : u"label_invest_caps"_s);
    _btnDeal->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUIBankOffer::onDeal});
}

void GUIBankOffer::update()
{
    if (_bank->rules() && !std::exchange(_bHasRules, true))
        showRules();
    if (_bank->bMayAdd(_kind))
        _btnDeal->enable();
    else
        _btnDeal->disable(_bHasRules && !_bank->bIsBusy() ? GLocale::getLang(u"text_bank_full"_s) : QString());
}

void GUIBankOffer::showRules()
{
    const Data_v_config_bank& rules = *_bank->rules();
    const auto add = [this](const QString& sLabel, const QString& sValue) {
        _rules->addRow(Value::record({{u"label"_s, sLabel}, {u"value"_s, sValue}}), false);
    };
    const auto percent = [](double nRate) { return Conversion::numToPercentage(nRate, 1); };
    if (_kind == BankController::Loan) {
        add(GLocale::getLang(u"label_interest"_s), percent(rules.interest_rate));
        add(GLocale::getLang(u"label_loan_fee"_s), percent(rules.loan_fee_rate));
        _slider->setRange(double(rules.min_loan / Thousand), double(rules.max_loan / Thousand));
    } else {
        QStringList durations;
        for (int i = 0; i < rules.investment_durations.size(); ++i) {
            durations.append(
                GLocale::getLang(u"label_weeks_number"_s,
                                 Value::record({{u"weeks"_s, rules.investment_durations.at(i).toInt() / Week}})));
            add(durations.last(), percent(rules.return_rates.at(i).toNumber()));
        }
        add(GLocale::getLang(u"label_cancel_fee"_s), percent(double(rules.investment_cancel_fee)));
        _stpDuration->addItems(durations);
        _slider->setRange(double(rules.min_investment / Thousand), double(rules.max_investment / Thousand));
    }
    _slider->currentValue(_slider->minValue());
    onChange();
}

qint64 GUIBankOffer::nAmount() const { return qint64(_slider->currentValue()) * Thousand; }

int GUIBankOffer::nDuration() const
{
    return _bank->rules()->investment_durations.at(_stpDuration->getSelectedIndex()).toInt();
}

// What the deal means, before it is made.
void GUIBankOffer::onChange()
{
    if (!_bHasRules)
        return;
    const Data_v_config_bank& rules = *_bank->rules();
    Value oTexts = Value::record({{u"amount"_s, Conversion::currency(double(nAmount()))}});
    if (_kind == BankController::Loan) {
        oTexts.set(u"fee"_s, Conversion::currency(double(_bank->getInterestTaxForValue(nAmount()))));
        return _txtResult->setLocaText(u"text_new_loan"_s, oTexts);
    }
    const double nRate = rules.return_rates.at(_stpDuration->getSelectedIndex()).toNumber();
    oTexts.set(u"profit"_s, Conversion::currency(std::floor(double(nAmount()) * nRate / 100)));
    _txtResult->setLocaText(u"text_new_investment"_s, oTexts);
}

void GUIBankOffer::onDeal()
{
    if (_kind == BankController::Loan)
        _bank->lend(nAmount());
    else
        _bank->invest(nAmount(), nDuration() / Week);
}

void GUIBankOffer::onInfluence()
{
    if (!_bHasRules)
        return;
    if (_influence)
        return _influence->open();
    _influence = make<GUIPersonalInfluenceBubble>(_btnInfluence, _bank->rules());
    _influence->setSize(_influence->width(), _influence->height());
}
