/*
 * Shows the club's deals of one kind, investments or loans, in a column of places with the totals
 * below, and lets the player end a deal. Each DATA_COMPLETE of the bank leads to update(), which
 * rebuilds the places if the deals are others and keeps an open question up to date. A deal's
 * button leads to askToEnd(), and the player's answer goes back to the bank as an order through
 * onDecision() or onPayback(). These steps share _endingDeal, the deal in question, and _question,
 * its popup.
 */
#include "views/club/screens/bank/GUIBankDeals.h"

#include "core/drawing/Pen.h"
#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/pools/ShapePool.h"
#include "core/types/Constants.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/popup/GUIPopUpDecision.h"
#include "core/ui/popup/YesOrNo.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/records/DataFinance.h"
#include "game/rules/ServerDay.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/club/screens/bank/GUIPaybackPopUp.h"

// SlotDistance runs from top to top, so 8 stay free between two places. The fourth ends at 3 * 90
// + 82 = 352, above the dotted line that build() draws at 380.
static constexpr double Margin = 12, SlotHeight = 82, SlotDistance = 90;

static QString money(double nAmount) { return Conversion::currency(nAmount); }

// A place for a deal.
class GUIBankSlot : public GUI_KQ_Content {
public:
    using GUI_KQ_Content::GUI_KQ_Content;

    void showEmpty(const QString& sText)
    {
        alpha(0.5);
        makeText(getContainer(), {Margin, std::round(_height / 2 - 8), _width - 2 * Margin}, noteText().bold())
            ->setText(sText);
    }
    // Shows a deal. sButton names its button for the tests.
    void showDeal(const Data_bank& deal, bool bIsLoan, const QString& sButton, const Listener& onEndButton)
    {
        constexpr double Button = 120, Line = 22;
        constexpr qint64 Week = 7 * Constants::DAY_IN_SECS;
        // Three margins are taken off: left of the text, between text and button, and right of the
        // button.
        const double w = _width - Button - 3 * Margin;
        makeText(getContainer(), {Margin, Margin, w}, noteText().bold())->setText(money(deal.amount));
        // Both kinds fill the same placeholders. Only the amount differs: the weekly costs of a
        // loan, or the profit of an investment.
        const auto text = [&](const QString& sKey, double nAmount) {
            return GLocale::getLang(sKey,
                                    Value::record({{u"rate"_s, Conversion::numToPercentage(deal.interest_rate, 1)},
                                                   {u"weeks"_s, deal.v_weeks},
                                                   {u"amount"_s, money(nAmount)}}));
        };
        makeText(getContainer(), {Margin, Margin + Line, w}, noteText())
            ->setText(bIsLoan ? text(u"text_loan_job"_s, deal.v_weeklyCosts)
                              : text(u"text_investment_job"_s, deal.v_profit));
        // The end is counted from the deal's stamp in seconds: 3 weeks add 21 days.
        makeText(getContainer(), {Margin, Margin + 2 * Line, w}, noteText())
            ->setLocaText(u"label_deal_end"_s,
                          Value::record({{u"date"_s, ServerDay::text(deal.stamp + deal.v_weeks * Week)}}));
        const auto button =
            makeButton(getContainer(), {.w = Button}, bIsLoan ? u"label_payback_caps"_s : u"label_cancel_caps"_s,
                       onEndButton, sButton);
        button->move(_width - Button - Margin, (_height - button->height()) / 2, GUIElement::Rounded);
    }
};

void GUIBankDeals::build()
{
    constexpr double yLine = 380, yAmount = 394, yTotal = 424, Line = 26, Small = 15, Large = 17;
    const bool bIsLoan = _kind == BankController::Loan;
    Pen pen(ShapePool::getShape(getContent()));
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawDottedLine(0, yLine, _width, yLine);
    // Adds a line with its label in the left half and returns the text for the value in the right
    // half, which update() fills. Only the value gets nColor, since value is a copy of the look.
    const auto add = [&](double y, const LabelLook& look, const QString& sLocaId, Rgb nColor) {
        makeText(getContent(), {Margin, y, _width / 2 - Margin, Line}, look, sLocaId)->fitIntoLine();
        LabelLook value = look.right();
        value.nColor = nColor;
        return makeText(getContent(), {_width / 2, y, _width / 2 - Margin, Line}, value);
    };
    _txtAmount = add(yAmount, greyText().pixels(Small), u"label_total_amount"_s, 0x676767);
    _txtTotal =
        add(yTotal, greyText().pixels(Large).bold(), bIsLoan ? u"label_weekly_charges"_s : u"label_total_profit"_s,
            bIsLoan ? UtilsColor::COLOR_RED : UtilsColor::COLOR_KQ_GREEN);
    _bank->addEventListener(BankController::DATA_COMPLETE, {this, &GUIBankDeals::update});
    // The bank may have its deals already, and then no event would come until the next change.
    update();
}

void GUIBankDeals::update()
{
    // Before the first answer nobody knows which places are free.
    if (!_bank->bHasDeals())
        return;
    const bool bIsLoan = _kind == BankController::Loan;
    const QList<Ref<Data_bank>>& deals = _bank->deals(_kind);
    // The same deals stay: the player may have a finger on one of their buttons.
    if (_shown.are(deals))
        return updateQuestion();
    _shown = deals;
    // The member is emptied first, so the loop below fills it from the start.
    for (const Ref<GUIElement>& old : std::exchange(_slots, {}))
        old->destroy();
    double nAmount = 0, nTotal = 0;
    for (int i = 0; i < BankController::SLOTS; ++i) {
        const auto slot = make<GUIBankSlot>(getContent());
        _slots.push_back(slot);
        slot->setSize(_width, SlotHeight);
        slot->move(0, i * SlotDistance);
        if (i >= deals.size()) {
            // The places count from 1: with two deals the free ones are numbered 3 and 4.
            slot->showEmpty(GLocale::getLang(bIsLoan ? u"label_credit_number"_s : u"label_deposit_number"_s,
                                             Value::record({{u"0"_s, i + 1}})));
            continue;
        }
        // The button keeps its own reference to the deal, since the bank may replace its list
        // before the player clicks.
        slot->showDeal(*deals[i], bIsLoan, u"end%1"_s.arg(i), {this, [this, deal = deals[i]] { askToEnd(deal); }});
        nAmount += deals[i]->amount;
        nTotal += bIsLoan ? deals[i]->v_weeklyCosts : deals[i]->v_profit;
    }
    _txtAmount->setText(money(nAmount));
    // A profit gets a plus sign, costs get none: two investments with profits of 120 and 80 show
    // "+ " and the amount for 200.
    _txtTotal->setText((bIsLoan ? QString() : u"+ "_s) + money(nTotal));
    _txtAmount->fitIntoLine();
    _txtTotal->fitIntoLine();
    updateQuestion();
}

// The end of a deal

// Updates the open question, since an instalment may be paid while the player is asked. It closes if the deal ends by
// itself.
void GUIBankDeals::updateQuestion()
{
    const Ref<GUIElement> question = _question.get();
    // The player may have closed the question meanwhile, and then there is nothing to update.
    if (!question || question->bIsDestroyed())
        return;
    const QList<Ref<Data_bank>>& deals = _bank->deals(_kind);
    const auto now = std::ranges::find(deals, _endingDeal->bank_id, &Data_bank::bank_id);
    if (now == deals.end())
        return question->destroy();
    // The bank can have a new row for the same deal, so the order that follows is made from that
    // one.
    _endingDeal = *now;
    // If an instalment lowers the debt from 1000 to 900, the window learns the 900. The question
    // about an investment is no such window, so it is left as it is.
    if (auto* const payback = as<GUIPaybackPopUp>(question))
        payback->nDebt(_endingDeal->amount);
}

void GUIBankDeals::askToEnd(const Ref<Data_bank>& deal)
{
    // The bank drops an order while another is on its way, so the player is not even asked.
    if (_bank->bIsBusy())
        return;
    _endingDeal = deal;
    if (_kind == BankController::Loan) {
        const auto window = make<GUIPaybackPopUp>(_endingDeal->amount);
        _question = window.get();
        // Ties the window to this element, so that it does not outlive the deals it asks about.
        endWith(this, window);
        window->setSize();
        return window->addEventListener(GUIPaybackPopUp::PAYBACK, {this, &GUIBankDeals::onPayback});
    }
    // Cancelling costs a fee, so the popup names the amount, the fee and the profit, and its yes
    // button is red.
    const Ref<StyleGUIPopUp> style = yesOrNo();
    style->bYesButtonRed = true;
    style->styleGUIWindow->bDrawCloseButton = false;
    const Ref<GUIPopUpDecision> question = PopupManager::showDecisionPopup(
        GLocale::getLang(u"text_cancel_invest_request"_s,
                         Value::record({{u"0"_s, money(_endingDeal->amount)},
                                        {u"1"_s, money(_bank->getDeleteTax(_endingDeal->amount))},
                                        {u"2"_s, money(_endingDeal->v_profit)}})),
        GLocale::getLang(u"label_attention_caps"_s), GUI_Enum_Alignment::CENTER, style);
    _question = question.get();
    endWith(this, question);
    question->addEventListener(DecisionEvent::EVENT, {this, &GUIBankDeals::onDecision});
}

void GUIBankDeals::onDecision(const DecisionEvent& event)
{
    // Sends the row that updateQuestion() took over last. After a no the investment simply runs
    // on.
    if (event.bYes())
        _bank->cancelInvestment(*_endingDeal);
}

void GUIBankDeals::onPayback()
{
    const Ref<GUIPaybackPopUp> window = as<GUIPaybackPopUp>(_question.get());
    // Cleared before the order, because redeemLoan() can make the bank dispatch DATA_COMPLETE at
    // once, and updateQuestion() must then find no open question.
    _question = nullptr;
    // Read before the window closes. The amount may be a part of the debt, and redeemLoan() limits
    // it to what the deal still owes.
    const qint64 nAmount = window->nAmount();
    window->close();
    _bank->redeemLoan(*_endingDeal, nAmount);
}
