#include "elements/player/slides/GUIPlayerContractSellPlayer.h"

#include "core/datas/DataVect.h"
#include "core/ui/controls/behavior/EnableIf.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "game/calls/PlayerSales.h"
#include "game/records/DataConfig.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"

void GUIPlayerContractSellPlayer::build()
{
    constexpr double Side = 20, ButtonWidth = 140, ButtonHeight = StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK;
    GUIPlayerDecisionSlide::build();
    infoContTop()->setLocaTitle(u"label_sellplayer"_s);
    KQSprite* box = infoContTop()->getContainer();
    const double w = infoContTop()->getContainerWidth(), h = infoContTop()->getContainerHeight();
    const LabelLook look = colorText(UtilsColor::COLOR_GRAY_DARK).wrapped().lineSpacing(3).center();
    const auto text = [&](double y, const LabelLook& with) { return makeText(box, {Side, y, w - 2 * Side}, with); };
    text(16, look)->setLocaText(u"label_salesvalue_long"_s);
    _txtValue = text(38, look.size(StyleGUIText::STD_XXL).bold());
    _txtReduced = text(70, look);
    text(110, look)->setLocaText(u"text_sellplayer"_s);
    _btnSell = makeButton(box, {(w - ButtonWidth) / 2, h - ButtonHeight - 16, ButtonWidth, ButtonHeight},
                          u"label_sell_caps"_s, {this, &GUIPlayerContractSellPlayer::onSell});
    _btnSell->bRedColored(true);
    PlayerSales::getInstance()->addEventListener(PlayerSales::CHANGED, {this, &GUIPlayerContractSellPlayer::refresh});
}

void GUIPlayerContractSellPlayer::update()
{
    _txtValue->setText(Conversion::currency(double(player().v_current_sv)));
    if (player().v_sv_reduced_days > 0)
        _txtReduced->setLocaText(u"text_salesvaluereduced"_s,
                                 Value::record({{u"days"_s, player().v_sv_reduced_days},
                                                {u"value"_s, Conversion::currency(double(player().v_max_sv))}}));
    else
        _txtReduced->setText();
    const QString sReasonToKeep = reasonToKeep();
    enableIf(_btnSell, sReasonToKeep.isEmpty() && !PlayerSales::getInstance()->isSelling(player().player_id),
             sReasonToKeep);
}

QString GUIPlayerContractSellPlayer::reasonToKeep() const
{
    if (UtilsPlayer::isBorrowed(player()))
        return GLocale::getLang(u"text_origin_loanplayer"_s);
    const bool bIsSmall = DataStorage::dataVectPlayer()->length() <= DataStorage::dataConfigGame()->min_squad_size;
    return bIsSmall ? GLocale::getLang(u"text_squad_small"_s) : QString();
}

void GUIPlayerContractSellPlayer::onSell()
{
    const qint64 nPrice = player().v_current_sv;
    ask(u"text_sellplayer_sure"_s, Value::record({{u"value"_s, Conversion::currency(double(nPrice))}}),
        [=](const Data_player& player) { PlayerSales::getInstance()->sell(player, nPrice); });
}
