#include "views/career/screens/tombola/GUITombolaTombolaTab.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataConfig.h"
#include "game/records/DataLottery.h"
#include "game/rules/SecondsLeft.h"
#include "game/stores/DataStorage.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/career/screens/tombola/GUITombolaCountdown.h"
#include "views/career/screens/tombola/TombolaDrawings.h"

void GUITombolaTombolaTab::build()
{
    constexpr double FOOTER_HEIGHT = 62, Radius = 5, Left = 20, Gap = 12;
    const auto panel = make<GUIInfoContainer>(this);
    panel->styleGUIContainer()->rounding = Rounding(Radius, Radius, 0, 0);
    panel->styleGUIInfoContainer()->bDropShadow = panel->styleGUIInfoContainer()->bDrawPattern = false;
    panel->setSize(_width, _height - FOOTER_HEIGHT);
    panel->setLocaTitle(u"label_main_price"_s);
    const double w = panel->getContainerWidth(), h = panel->getContainerHeight();
    const auto picture = make<GUIImage>(panel->getContainer());
    picture->styleGUIImage()->nTimeFadeIn = 0.2;
    picture->setSize(w - 2, h - 2);
    picture->move(1, 1);
    picture->loadImage(u"lottery/tombola_BG.swf"_s);
    if (const auto& prize = DataStorage::dataConfigLotteryBooth()->tombola_prize; prize && !prize->label.isEmpty())
        buildPrize(panel->getContainer(), w, h, *prize);

    _countdown = make<GUITombolaCountdown>(this);
    _countdown->move(Left, _height - FOOTER_HEIGHT + Gap);
    _countdown->setLocaLabel(u"text_time_to_next_tombola"_s);
    _countdown->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &GUITombolaTombolaTab::onCountdown});
    _drawings->addEventListener(TombolaDrawings::CHANGED, {this, &GUITombolaTombolaTab::update});
}

void GUITombolaTombolaTab::buildPrize(KQSprite* parent, double w, double h, const PrizeConfig& prize)
{
    constexpr double Margin = 16, PlateWidth = 172, PlateHeight = 54, BarHeight = 18;
    constexpr int MostLines = 15;
    const double x = w / 2, wText = w / 2 - Margin;
    const auto headline = makeText(parent, {x, Margin, wText}, greyBoldText().wrapped(2), prize.label);
    const double y = Margin + headline->textHeight() + Margin;
    makeText(parent, {x, y, wText}, greyText().small().wrapped(MostLines).lineSpacing(4), prize.text)
        ->fitInto(h - y - Margin);

    // The text fills the right half. In the left one stands a plate with the two effects of the prize.
    const auto plate = make<GUI_KQ_Content>(parent);
    plate->setSize(PlateWidth, PlateHeight);
    plate->move((w / 2 - PlateWidth) / 2, h - PlateHeight - Margin, Rounded);
    const double nGap = (PlateHeight - 2 * BarHeight) / 3;
    double yBar = nGap;
    for (const QString& sEffect : {prize.effect_1, prize.effect_2}) {
        Pen(plate->getContainer()).drawRect(nGap, yBar, PlateWidth - 2 * nGap, BarHeight, 0xD6D6D6);
        // prize.replace holds the values for the placeholders in the texts.
        const auto text = makeText(plate->getContainer(), {nGap, yBar, PlateWidth - 2 * nGap, BarHeight},
                                   greyBoldText().small().center(), sEffect, prize.replace);
        text->fitIntoLine();
        yBar += BarHeight + nGap;
    }
}

void GUITombolaTombolaTab::update()
{
    const Ref<Data_tombola>& next = _drawings->next();
    // Once the time is over, the label of onCountdown() stays until the next draw is known.
    if (!next || secondsLeft(next->stamp_drawing) <= 0)
        return;
    _countdown->setLocaLabel(u"text_time_to_next_tombola"_s);
    _countdown->startCounter(next->stamp_drawing);
}

void GUITombolaTombolaTab::onCountdown()
{
    _countdown->setLocaLabel(u"text_tombola_incoming"_s);
    // From now on the draw stands among the former ones.
    _drawings->closeNext();
}
