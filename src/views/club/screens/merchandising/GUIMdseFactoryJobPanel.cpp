#include "views/club/screens/merchandising/GUIMdseFactoryJobPanel.h"

#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/timer/GameTimer.h"
#include "core/ui/elements/EndWith.h"
#include "core/ui/popup/YesOrNo.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/Places.h"
#include "elements/merchandising/GUIMdseProductImage.h"
#include "game/records/DataConfig.h"
#include "game/records/DataMerchandising.h"
#include "game/rules/SecondsLeft.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUIStatusBar.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/club/screens/merchandising/GUIMdseContextPanel.h"
#include "views/club/screens/merchandising/GUIMdseDataHandler.h"

static constexpr double Margin = 10, Gap = 6;

static int secondsLeft(const Data_mdse_job& job) { return std::max(0, int(secondsLeft(job.nEnd()))); }

static bool isNearlyDone(const Data_mdse_job& job)
{
    return secondsLeft(job) < GUIMdseDataHandler::getInstance()->config().factory_acc_min_duration;
}

void GUIMdseFactoryJobPanel::build()
{
    GUIInfoContainer::build();
    setLocaTitle(u"label_production"_s);
    GUIMdseDataHandler::getInstance()->addEventListener(GUIMdseDataHandler::BUSY,
                                                        {this, &GUIMdseFactoryJobPanel::onBusy});
    // The button that ends a job sooner is disabled once the job is nearly done, so the panel looks at the clock each
    // second.
    constexpr quint32 Second = 1000;
    GameTimer::getInstance()->addCallback({this, &GUIMdseFactoryJobPanel::refresh}, Second);
}

// Builds the rows anew after each order: a button with which the player has paid takes no taps any more.
void GUIMdseFactoryJobPanel::onBusy()
{
    if (GUIMdseDataHandler::getInstance()->bIsBusy())
        return;
    for (Row& row : _rows)
        row.sShown = QString();
    refresh();
}

// Returns the number of all machines, also of those that the club will have later.
static int numOfMachines()
{
    const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    int nSlots = handler.nSlots();
    // The map has the numbers of the later machines, and what each needs.
    for (const QString& sNumber : handler.config().factory_job_slots_unlock_map.keys())
        nSlots = std::max(nSlots, placesFor(sNumber.toInt(), GUIMdseDataHandler::MOST_SLOTS));
    return nSlots;
}

void GUIMdseFactoryJobPanel::refresh()
{
    const int nSlots = numOfMachines();
    if (nSlots != int(_rows.size())) {
        for (const Row& row : _rows)
            row.element->destroy();
        _rows = std::vector<Row>(std::size_t(nSlots));
    }
    constexpr double Highest = 64;
    const double h =
        std::min(Highest, std::floor((getContainerHeight() - 2 * Margin + Gap) / std::max(1, nSlots)) - Gap);
    // A row in which nothing has changed stays: the player may have a finger on its button.
    for (int nSlot = 0; nSlot < nSlots; ++nSlot) {
        Row& row = _rows[std::size_t(nSlot)];
        const QString sNow = rowState(nSlot);
        if (row.sShown == sNow)
            continue;
        if (row.element)
            row.element->destroy();
        row = {sNow, makeRow(nSlot, Margin + nSlot * (h + Gap), h)};
    }
}

QString GUIMdseFactoryJobPanel::rowState(int nSlot) const
{
    const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
    const Ref<Data_mdse_job> job = handler.jobIn(nSlot);
    if (!job)
        return nSlot < handler.config().factory_job_slots ? u"free"_s : u"locked"_s;
    return u"%1:%2:%3"_s.arg(job->mdse_job_id).arg(job->nEnd()).arg(isNearlyDone(*job));
}

Ref<GUIElement> GUIMdseFactoryJobPanel::makeRow(int nSlot, double y, double h)
{
    const auto row = make<GUI_KQ_Content>(getContainer());
    row->setSize(getContainerWidth() - 2 * Margin, h);
    row->move(Margin, y);
    if (const Ref<Data_mdse_job> job = GUIMdseDataHandler::getInstance()->jobIn(nSlot))
        showJob(row, job);
    else
        showIdle(row, nSlot);
    return row;
}

void GUIMdseFactoryJobPanel::showIdle(GUIElement* row, int nSlot)
{
    const Data_v_config_mdse& config = GUIMdseDataHandler::getInstance()->config();
    const int nNumber = nSlot + 1;
    const int nLevel = config.factory_job_slots_unlock_map[QString::number(nNumber)][u"career_level"_s].toInt();
    // A machine that needs no level comes with the factory, which the club has not built yet.
    const QString sLocked = nLevel > 0 ? u"label_mdse_slot_locked"_s : u"label_mdse_slot_nofactory"_s;
    const bool bIsFree = nSlot < config.factory_job_slots;
    makeText(row, {Margin, 0, row->width() - 2 * Margin, row->height()}, noteText().bold(),
             bIsFree ? u"label_mdse_slot_free"_s : sLocked,
             Value::record({{u"number"_s, nNumber}, {u"level"_s, nLevel}}))
        ->alpha(0.6);
}

void GUIMdseFactoryJobPanel::showJob(GUIElement* row, const Ref<Data_mdse_job>& job)
{
    constexpr double Button = 124, ButtonHeight = StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK, BarHeight = 22, Line = 18;
    const double h = row->height(), yButton = std::round((h - ButtonHeight) / 2);
    const auto picture = make<GUIMdseProductImage>(row);
    picture->setSize(h, h - Gap);
    picture->move(Gap, Gap / 2);
    picture->loadImageByProductName(job->v_product_name);
    const double xText = h + 2 * Gap, xButtons = row->width() - 2 * (Button + Gap), w = xButtons - xText - Margin;
    const double yText = std::round((h - Line - BarHeight) / 2);
    makeText(row, {xText, yText, w, Line}, greyBoldText().small(), u"label_mdse_job"_s,
             Value::record({{u"amount"_s, Conversion::number(double(job->amount))},
                            {u"product"_s, mdseProductName(job->v_product_name)}}))
        ->fitInto(Line);
    const auto bar = make<GUIStatusBar>(row);
    bar->styleGUIStatusBar()->nColorIcon = UtilsColor::COLOR_WHITE;
    bar->styleGUIStatusBar()->styleGUITextLabel->nColor = UtilsColor::COLOR_WHITE;
    bar->setSize(w, BarHeight);
    bar->move(xText, yText + Line);
    bar->setBar(GUIStatusBar::COLOR_STATUS_BAR_BLUE, u"icons/hourglass.swf"_s, u"label_mdse_job_end"_s,
                !GUIStatusBar::Centered, secondsLeft(*job));

    makeSoonerButton(row, job, {xButtons, yButton, Button, ButtonHeight});
    makeButton(row, {xButtons + Button + Gap, yButton, Button, ButtonHeight}, u"label_cancel_caps"_s,
               {this, [=, this] { onCancel(job); }}, u"cancelJob%1"_s.arg(job->slot));
}

void GUIMdseFactoryJobPanel::makeSoonerButton(GUIElement* row, const Ref<Data_mdse_job>& job, const TextBox& box)
{
    const auto btnSooner = make<GUISpendStarsButton>(row);
    btnSooner->styleGUI_Stars_Button()->bShowStarsIcon = true;
    // The button asks back before it spends stars, so there is no listener for the tap, but one for the decision.
    setUpButton(*btnSooner, box, u"label_mdse_sooner_caps"_s, {}, u"sooner%1"_s.arg(job->slot));
    // The deal names the end of the job, which changes with each purchase, so that none is made twice.
    btnSooner->sells([job] {
        const GUIMdseDataHandler& handler = *GUIMdseDataHandler::getInstance();
        const Ref<Data_mdse_job> now = handler.jobIn(int(job->slot));
        return Deal{.sWhat = now ? u"machine %1 %2"_s.arg(now->mdse_job_id).arg(now->nEnd()) : QString(),
                    .nStars = handler.config().factory_acc_price};
    });
    if (isNearlyDone(*job))
        btnSooner->disable(GLocale::getLang(u"text_mdse_nearly_done"_s));
    btnSooner->addEventListener(DecisionEvent::EVENT, {this, [job](const DecisionEvent& decision) {
                                                           if (decision.bYes())
                                                               GUIMdseDataHandler::getInstance()->accelerateJob(*job);
                                                       }});
}

void GUIMdseFactoryJobPanel::onCancel(const Ref<Data_mdse_job>& job)
{
    const Ref<StyleGUIPopUp> style = yesOrNo();
    style->bYesButtonRed = true;
    const Ref<GUIPopUpDecision> question = PopupManager::showDecisionPopup(
        GLocale::getLang(u"text_mdse_cancel"_s, Value::record({{u"product"_s, mdseProductName(job->v_product_name)}})),
        GLocale::getLang(u"label_attention_caps"_s), GUI_Enum_Alignment::CENTER, style);
    endWith(this, question);
    question->addEventListener(DecisionEvent::EVENT, {this, [job](const DecisionEvent& decision) {
                                                          if (decision.bYes())
                                                              GUIMdseDataHandler::getInstance()->cancelJob(*job);
                                                      }});
}
