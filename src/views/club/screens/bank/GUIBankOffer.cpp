#include "views/club/screens/bank/GUIBankOffer.h"

#include "core/events/ElementEvent.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "elements/thermometer/GUIBaseThermometer.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataConfig.h"
#include "game/stores/DataStorage.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/GUI_KQ_TextStepper.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "runtime/input/Pointer.h"
#include "views/club/screens/bank/GUIPersonalInfluenceBubble.h"

static constexpr double Margin = 10, RowHeight = 24;

// Returns with how many zeros the slider's amounts end. A large range then has 50 to 500 steps, and a finger can hit
// each.
static int zerosOfSteps(qint64 nRange)
{
    constexpr double FewestSteps = 50;
    return int(std::log10(std::max(double(nRange) / FewestSteps, 1.0)));
}

void GUIBankOffer::build()
{
    const bool bIsLoan = _kind == BankController::Loan;
    const QRectF terms = bIsLoan ? QRectF(45, 50, 230, 75) : QRectF(45, 25, 230, 155);
    _termsPanel = make<GUIInfoContainer>(getContent());
    _termsPanel->setSize(terms.width(), terms.height());
    _termsPanel->move(terms.x(), terms.y());
    _termsPanel->setLocaTitle(u"label_bank_terms"_s);
    // The button stands at the panel's right edge.
    _btnInfluence = makeButton(getContent(), bIsLoan ? TextBox{275, 58, 46, 60} : TextBox{275, 38, 46, 132}, {},
                               {this, &GUIBankOffer::onInfluence}, u"influence"_s);
    _btnInfluence->addIcon(u"menu/ab_personal.swf"_s, GUI_Enum_Alignment::CENTER);
    buildForm();
    _bank->addEventListener(BankController::DATA_COMPLETE, {this, &GUIBankOffer::update});
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {this, &GUIBankOffer::updateButton});
    update();
}

void GUIBankOffer::buildForm()
{
    // The slider's balloon reaches beyond both ends.
    constexpr double HalfBalloon = 34, SliderHeight = 64;
    const bool bIsLoan = _kind == BankController::Loan;
    const auto panel = make<GUIInfoContainer>(getContent());
    panel->setSize(340, 252);
    panel->move(10, 202);
    panel->setLocaTitle(bIsLoan ? u"label_new_loan"_s : u"label_new_investment"_s);
    KQSprite* const parent = panel->getContainer();
    const double w = panel->getContainerWidth() - 2 * Margin;
    _slider = make<GUIBaseThermometer>(parent);
    _slider->styleGUIBaseThermometer()->showCurrency = true;
    _slider->setSize(w - 2 * HalfBalloon);
    _slider->move(Margin + HalfBalloon, Margin);
    _slider->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIBankOffer::onChange});
    double y = _slider->y() + SliderHeight;
    if (!bIsLoan) {
        _stpDuration = make<GUI_KQ_TextStepper>(parent);
        _stpDuration->setSize(w, RowHeight);
        _stpDuration->move(Margin, y);
        _stpDuration->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUIBankOffer::onChange});
        y += RowHeight + Margin;
    }
    _txtResult = makeText(parent, {Margin, y, w}, noteText());
    _btnDeal =
        makeButton<GUIOrderButton<>>(parent, {.w = w}, bIsLoan ? u"label_take_loan_caps"_s : u"label_invest_caps"_s,
                                     {this, &GUIBankOffer::onDeal}, bIsLoan ? u"dealLoan"_s : u"dealInvestment"_s);
    _btnDeal->move(Margin, panel->getContainerHeight() - _btnDeal->height() - Margin);
}

void GUIBankOffer::update()
{
    const QList rules{_bank->rules()};
    if (_bank->rules() && !_shown.are(rules)) {
        _shown = rules;
        _rules = _bank->rules();
        showTerms();
        resetForm();
        // A tap that has just begun was meant for the old terms.
        Pointer::getInstance()->cameUp(_btnDeal);
    }
    updateButton();
}

namespace {

// What the bank pays for an investment of that length, in percent.
struct Yield {
    int nWeeks;
    double nRate;
};

// Returns the lengths that an investment can have. One without a rate isn't offered.
QList<Yield> yieldsOf(const Data_v_config_bank& rules)
{
    const QList<Value> durations = rules.investment_durations.values(), rates = rules.return_rates.values();
    QList<Yield> yields;
    for (qsizetype i = 0; i < std::min(durations.size(), rates.size()); ++i)
        if (const double nRate = rates[i].toNumber(); std::isfinite(nRate))
            yields.append({durations[i].toInt(), nRate});
    return yields;
}

QString textOf(const Yield& yield)
{
    return GLocale::getLang(u"label_weeks_number"_s, Value::record({{u"weeks"_s, yield.nWeeks}}));
}

} // namespace

bool GUIBankOffer::bHasRates() const
{
    if (_kind == BankController::Loan)
        return std::isfinite(_rules->interest_rate) && std::isfinite(_rules->loan_fee_rate);
    return !yieldsOf(*_rules).isEmpty();
}

void GUIBankOffer::updateButton()
{
    // Before the first deals have come, nobody knows whether there is room for another.
    if (!_rules || !_bank->bHasDeals() || _bank->bIsBusy() || !bHasRates())
        _btnDeal->disable();
    else if (!_bank->bMayAdd(_kind))
        _btnDeal->disable(GLocale::getLang(u"text_bank_full"_s));
    else if (_kind == BankController::Investment && DataStorage::dataClub()->money < nAmount())
        _btnDeal->disable(GLocale::getLang(u"text_nomoney_short"_s));
    else
        // Unlike enable() this ignores a tap that comes before the player can see that the button is enabled.
        enableIf(_btnDeal, true);
}

void GUIBankOffer::showTerms()
{
    const Data_v_config_bank& rules = *_rules;
    // The rows share the panel's height, however many terms there are.
    const QList<Yield> yields = yieldsOf(rules);
    const int nRows = _kind == BankController::Loan ? 2 : int(yields.size()) + 1;
    const double h = _termsPanel->getContainerHeight() - Margin;
    if (_table)
        _table->destroy();
    _table = bareTable(_termsPanel->getContainer(), std::floor(h / nRows));
    _table->styleGUIDataGrid()->bHasAdditionalRowSeperatorLines = true;
    _table->setSize(_termsPanel->width() - 2 * Margin, h);
    _table->move(Margin, Margin / 2);
    _table->addColumn(u"label"_s, 0.65, classOf<GUIDataGridCell_Text>(), aligned(GUI_Enum_Alignment::LEFT));
    _table->addColumn(u"value"_s, 0.35, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));
    const auto add = [&](const QString& sLabel, const QString& sValue) {
        _table->addRow(Value::record({{u"label"_s, sLabel}, {u"value"_s, sValue}}));
    };
    const auto percent = [](double nRate) { return Conversion::numToPercentage(nRate, 1); };
    if (_kind == BankController::Loan) {
        add(GLocale::getLang(u"label_interest"_s), percent(rules.interest_rate));
        add(GLocale::getLang(u"label_loan_fee"_s), percent(rules.loan_fee_rate));
        return;
    }
    for (const Yield& yield : yields)
        add(textOf(yield), percent(yield.nRate));
    add(GLocale::getLang(u"label_cancel_fee"_s), percent(double(rules.investment_cancel_fee)));
}

void GUIBankOffer::resetForm()
{
    const bool bIsLoan = _kind == BankController::Loan;
    if (!bIsLoan && bHasRates()) {
        QStringList durations;
        for (const Yield& yield : yieldsOf(*_rules))
            durations.append(textOf(yield));
        _stpDuration->addItems(durations);
    }
    const qint64 nMin = bIsLoan ? _rules->min_loan : _rules->min_investment;
    const qint64 nMax = std::max(nMin, bIsLoan ? _rules->max_loan : _rules->max_investment);
    _slider->setRange(double(nMin), double(nMax));
    // A precision below 0 counts the zeros before the decimal point.
    _slider->valuePrecision(-zerosOfSteps(nMax - nMin));
    _slider->currentValue(_slider->minValue());
    onChange();
}

qint64 GUIBankOffer::nAmount() const { return qint64(_slider->currentValue()); }

// Shows what the deal means, before it is made.
void GUIBankOffer::onChange()
{
    if (!_rules)
        return;
    updateButton();
    if (!bHasRates())
        return _txtResult->setText();
    Value oTexts = Value::record({{u"amount"_s, Conversion::currency(double(nAmount()))}});
    if (_kind == BankController::Loan) {
        oTexts.set(u"fee"_s, Conversion::currency(double(_bank->getInterestTaxForValue(nAmount()))));
        oTexts.set(u"interest"_s, Conversion::currency(double(_bank->getInterestForValue(nAmount()))));
        return _txtResult->setLocaText(u"text_new_loan"_s, oTexts);
    }
    const Yield yield = yieldsOf(*_rules).value(_stpDuration->getSelectedIndex());
    oTexts.set(u"profit"_s, Conversion::currency(double(BankController::percentOf(nAmount(), yield.nRate))));
    _txtResult->setLocaText(u"text_new_investment"_s, oTexts);
}

void GUIBankOffer::onDeal()
{
    if (_kind == BankController::Loan)
        _bank->borrow(nAmount());
    else
        _bank->invest(nAmount(), yieldsOf(*_rules).value(_stpDuration->getSelectedIndex()).nWeeks);
}

void GUIBankOffer::onInfluence()
{
    if (!_rules || _influence)
        return;
    const auto bubble = make<GUIPersonalInfluenceBubble>(_btnInfluence, _rules);
    // The bubble has its size already, but only setSize() builds it.
    bubble->setSize(bubble->width(), bubble->height());
    _influence = bubble.get();
}
