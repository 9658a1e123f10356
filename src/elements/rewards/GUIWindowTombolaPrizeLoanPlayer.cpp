#include "elements/rewards/GUIWindowTombolaPrizeLoanPlayer.h"

#include "core/ui/controls/GUIButton.h"
#include "core/ui/text/MakeText.h"
#include "game/records/DataCard.h"
#include "look/controls/card/GUICard.h"

static constexpr double Margin = 16;

void GUIWindowTombolaPrizeLoanPlayer::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(420, 580);
}

void GUIWindowTombolaPrizeLoanPlayer::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
}

void GUIWindowTombolaPrizeLoanPlayer::build()
{
    GUI_KQ_Window::build();
    setLocaTitle(u"label_main_price_caps"_s);
    btnOk()->setLocaLabel(u"label_take_caps"_s);
    btnOk()->move((_width - btnOk()->width()) / 2, Unset, true);
    _card = make<GUICard>(getContainer(), GUICard::DETAIL);
    _card->move((_width - _card->width()) / 2, Margin, true);
    _txtPrize = makeText(getContainer(), {Margin, 0, _width - 2 * Margin}, greyText().wrapped(4).center());
}

void GUIWindowTombolaPrizeLoanPlayer::setData(const Ref<Data_card>& card)
{
    _card->setData(card);
    _txtPrize->setLocaText(u"text_lottery_mainprize"_s, Value::record({{u"0"_s, card->trigger_threshold}}));
    const double yCard = _card->y() + _card->height();
    _txtPrize->move(Margin, yCard + (btnOk()->y() - yCard - _txtPrize->textHeight()) / 2, true);
}
