#include "elements/player/slides/GUIPlayerStatusCondition.h"

#include "core/drawing/Pen.h"
#include "core/ui/controls/datagrid/GUIDataGridCell_Text.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/UtilsColor.h"
#include "elements/cards/CardMasks.h"
#include "game/records/DataPlayer.h"
#include "game/rules/PlayerCards.h"
#include "game/rules/Rules.h"
#include "game/rules/UtilsPlayer.h"
#include "look/controls/BareTable.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/MakeButton.h"
#include "look/controls/datagrid/GUIDataGridCell_ValueBar.h"
#include "look/panels/GUIInfoContainer.h"

static constexpr double Margin = 12;

void GUIPlayerStatusCondition::init()
{
    GUIPlayerSlideBase::init();
    nRatioTopBottom(0.51);
}

void GUIPlayerStatusCondition::build()
{
    constexpr double HealthY = 33, Icon = 20, ButtonHeight = 30;
    GUIPlayerSlideBase::build();
    infoContTop()->setLocaTitle(u"label_shape"_s);
    KQSprite* box = infoContTop()->getContainer();
    const double w = infoContTop()->getContainerWidth(), h = infoContTop()->getContainerHeight();
    const double xLine = std::floor(w * 0.4);
    Pen pen(box);
    pen.lineStyle(1, UtilsColor::COLOR_GRAY_MIDDLE);
    pen.drawDottedLine(xLine, Margin, xLine, h - Margin);

    const auto text = [&](double y) {
        return makeText(box, {Margin, y}, colorText(UtilsColor::COLOR_GRAY_DARK).bold());
    };
    text(Margin)->setLocaText(u"label_health_colon"_s);
    _txtHealth = text(HealthY);
    _healthIcon = make<GUIImage>(box);
    _healthIcon->styleGUIImage()->bImageCentered = true;
    _healthIcon->styleGUIImage()->nTimeFadeIn = 0;
    _healthIcon->setSize(Icon, Icon);
    _healthIcon->move(Margin, HealthY - 4);

    _btnCard = make<GUIPlayCardButton>(box);
    _btnCard->bLabel = true;
    setUpButton(*_btnCard, {Margin, h - Margin - ButtonHeight, xLine - 2 * Margin, ButtonHeight}, {},
                {this, &GUIPlayerStatusCondition::onPlayCard});
    buildBars(xLine, w - xLine);
    buildWarnings();
}

void GUIPlayerStatusCondition::buildBars(double x, double nWidth)
{
    const double h = infoContTop()->getContainerHeight() - 2 * Margin;
    _bars = bareTable(infoContTop()->getContainer(), std::floor(h / 3));
    _bars->setSize(nWidth - Margin, h);
    _bars->move(x, Margin);
    _bars->addColumn(u"key"_s, 0.45, classOf<GUIDataGridCell_TextBold>(), aligned(GUI_Enum_Alignment::RIGHT));
    _bars->addColumn(u"value"_s, 0.55, classOf<GUIDataGridCell_ValueBar>());
    const auto add = [this](const QString& sLocaId) {
        _bars->addRow(Value::record({{u"key"_s, CellText{.sLocaId = sLocaId}}}));
    };
    add(u"label_energy"_s);
    add(u"label_endurance"_s);
    // Only the mental state has a tendency. Rows that are there already keep their cells.
    _bars->changeColumn(1, classOf<GUIDataGridCell_TendencyBar>());
    add(u"label_mental"_s);
}

void GUIPlayerStatusCondition::buildWarnings()
{
    constexpr double Card = 26;
    static constexpr struct {
        Literal sIcon, sLocaId;
    } heads[] = {{u"menu/ab_league.swf", u"label_league"},
                 {u"menu/ab_cup.swf", u"label_cup_long"},
                 {u"menu/ab_int_masters.swf", u"label_masters_long"}};
    infoContBottom()->setLocaTitle(u"label_warnings"_s);
    KQSprite* box = infoContBottom()->getContainer();
    const double w = infoContBottom()->getContainerWidth() / 3, h = infoContBottom()->getContainerHeight();
    for (int i = 0; i < 3; ++i) {
        const auto image = [&](double y) {
            const auto made = make<GUIImage>(box);
            made->styleGUIImage()->bImageCentered = true;
            made->styleGUIImage()->nTimeFadeIn = 0;
            made->setSize(Card, Card);
            made->move(i * w + (w - Card) / 2, y, Rounded);
            return made;
        };
        const Ref<GUIImage> head = image(h * 0.12);
        head->styleGUIImage()->bImageTinted = true;
        head->loadImage(heads[i].sIcon);
        makeText(box, {i * w, h * 0.12 + Card + 4, w}, colorText(UtilsColor::COLOR_GRAY_DARK).center(),
                 heads[i].sLocaId);
        _warnings.append(image(h * 0.62));
    }
}

void GUIPlayerStatusCondition::update()
{
    const Data_v_player& player = *vDataPlayer();
    _bars->setValue(u"value"_s, 0, player.prop_freshness);
    _bars->setValue(u"value"_s, 1, player.prop_stamina);
    _bars->setValue(u"value"_s, 2, CellValue{.nValue = player.prop_form, .nTendency = player.form_tendency});
    updateHealth();
    int i = 0;
    for (const Literal competition :
         {Rules::COMPETITION_LEAGUE, Rules::COMPETITION_CUP, Rules::COMPETITION_INT_MASTERS}) {
        const Ref<GUIImage>& warning = _warnings[i++];
        if (const QString sIcon = PlayerCards::icon(player, competition); sIcon.isEmpty())
            warning->clear();
        else
            warning->loadImage(sIcon);
    }
    _btnCard->bIsVisible(UtilsPlayer::isUserOwner(player));
}

void GUIPlayerStatusCondition::updateHealth()
{
    constexpr double BesideIcon = 26;
    const Data_v_player& player = *vDataPlayer();
    const bool bIsOut = player.injury > 0, bIsDoped = bIsOut && UtilsPlayer::isDoped(player);
    // A vitamin shot lets an injured footballer play for some days. Then these days are shown in place of the injury's,
    // unless the injury has only one day left.
    const int nDays = bIsDoped && player.injury > 1 ? UtilsPlayer::getRemainingDopedTime(player) : player.injury;
    if (!bIsOut)
        _healthIcon->clear();
    else
        _healthIcon->loadImage(bIsDoped                         ? u"icons/player_vitamin_shot.swf"_s
                               : UtilsPlayer::isBruised(player) ? u"icons/player_hurt.swf"_s
                                                                : u"icons/player_injured.swf"_s);
    if (!bIsOut)
        _txtHealth->setLocaText(u"label_healthy"_s);
    // Not every language file has a singular of "label_daysduration".
    else if (nDays == 1)
        _txtHealth->setText(Conversion::days(nDays));
    else
        _txtHealth->setLocaText(u"label_daysduration"_s, Value::record({{u"days"_s, nDays}}));
    _txtHealth->move(Margin + (bIsOut ? BesideIcon : 0));
}

void GUIPlayerStatusCondition::onPlayCard()
{
    CardMasks::current().triggerMask(u"condition"_s, vDataPlayer()->player_id);
}
