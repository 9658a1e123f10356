#include "elements/lottery/GUIWindowTombolaPrizeLoanPlayer.h"

#include "core/ui/controls/GUIButton.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataCard.h"
#include "look/controls/card/GUICard.h"

void GUIWindowTombolaPrizeLoanPlayer::constructed()
{
    GUI_KQ_Window::constructed();
    styleGUIWindow()->bIsModal = true;
    setSize(420, 580);
}

void GUIWindowTombolaPrizeLoanPlayer::build()
{
    constexpr double Margin = 20, TextHeight = 70;
    GUI_KQ_Window::build();
    setLocaTitle(u"label_main_price_caps"_s);
    btnOk()->setLocaLabel(u"label_take_caps"_s);
    btnOk()->move((_width - btnOk()->width()) / 2);
    const double w = getContainerWidth(), y = getContainerHeight() - TextHeight;
    const auto card = make<GUICard>(getContainer(), GUICard::DETAIL);
    card->setData(_card);
    card->filters({DropShadowFilter{.distance = 3, .angle = 90, .alpha = 0.4, .blurX = 8, .blurY = 8}});
    card->move((w - card->width()) / 2, std::max(Margin / 2, (y - card->height()) / 2), Rounded);
    // Each kind of card keeps its figure in this column. Here that is how many seasons the footballer stays.
    const double nSeasons = _card->trigger_threshold;
    makeText(getContainer(), {Margin, y, w - 2 * Margin, TextHeight}, greyText().center().wrapped(4),
             u"text_lottery_mainprize"_s, Value::record({{u"0"_s, nSeasons}}));
}
