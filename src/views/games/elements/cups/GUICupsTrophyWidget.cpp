#include "views/games/elements/cups/GUICupsTrophyWidget.h"

#include "core/drawing/Pen.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/UtilsColor.h"
#include "elements/league/GUILeagueAwardImage.h"
#include "views/games/elements/cups/GUICupsBasicTab.h"

static Ref<GUIText> addText(KQSprite* parent, double x, double y, double w, const QString& sAlign)
{
    return makeText(parent, {x, y, w}, colorText(UtilsColor::COLOR_TEXT_DARKGREY_BOLD).small().wrapped().align(sAlign));
}

void GUICupsTrophyWidget::build()
{
    constexpr double Margin = 10, TrophyShare = 0.4, BoxShare = 0.3, Inset = 6, Icon = 13, FrameRadius = 3;
    const double nTrophy = std::floor((_width - 3 * Margin) * TrophyShare);
    const double nBox = _width - 3 * Margin - nTrophy, nBoxHeight = (_height - 3 * Margin) * BoxShare;
    const double nCell = nBox - 2 * Inset;
    const double xBox = bTrophyLeft ? Margin + nTrophy + Margin : Margin, yBox = _height - Margin - 2 * nBoxHeight;

    const bool bGold = nTrophyWidgetType == TROPHY_WIDGET_TYPE_GOLD;
    Pen pen(getContent());
    const Rounding frame(FrameRadius, FrameRadius, FrameRadius, FrameRadius);
    pen.drawRoundRect(0, 0, _width, _height, frame, 0xD7D7D7);
    pen.drawRoundRect(1, 1, _width - 2, _height - 2, frame, 0xFFFFFF);
    const double nRound = Style::ROUNDING();
    pen.drawRoundRect(xBox, yBox, nBox, nBoxHeight, Rounding(nRound, nRound, 0, 0), bGold ? 0xF4D796 : 0xE3E3E3);
    pen.drawRoundRect(xBox, yBox + nBoxHeight, nBox, nBoxHeight, Rounding(0, 0, nRound, nRound),
                      bGold ? 0xF8EAC9 : 0xF3F3F3);

    _trophy = GUICupsBasicTab::makeTrophyTile(getContent());
    _trophy->setSize(nTrophy, std::floor(_height - 2 * Margin));
    _trophy->move(bTrophyLeft ? Margin : _width - Margin - nTrophy, Margin);

    _txtLabel = makeText<GUITextHtml>(getContent(), {xBox, Margin, nCell}, greyText().wrapped());

    const double x = xBox + Inset, xValues = x + nCell / 2, yWinner = yBox + Inset, yFinalists = yWinner + nBoxHeight;
    const double xIcon = x + nCell - Icon;
    _txtRewardLabelWinner = addText(getContent(), x, yWinner, nCell / 2, GUI_Enum_Alignment::LEFT);
    _txtRewardValuesWinner = addText(getContent(), xValues, yWinner, nCell / 2, GUI_Enum_Alignment::RIGHT);
    _txtRewardLabelFinalists = addText(getContent(), x, yFinalists, nCell / 2, GUI_Enum_Alignment::LEFT);
    _txtRewardValuesFinalists = addText(getContent(), xValues, yFinalists, nCell / 2, GUI_Enum_Alignment::RIGHT);

    _txtCurrencyIcon = addText(getContent(), xIcon, yWinner, Icon, GUI_Enum_Alignment::CENTER);
    _txtCurrencyIcon->setText(Settings::CURRENCY_SYMBOL());
    const auto stars = make<GUIImage>(getContent());
    stars->styleGUIImage()->tint(UtilsColor::COLOR_TEXT_DARKGREY_BOLD);
    stars->setSize(Icon, Icon);
    stars->move(xIcon, yWinner + Icon);
    stars->loadImage(u"icons/header_star.swf"_s);
    _imgStarsIcon = stars;
}

void GUICupsTrophyWidget::setRewards(const Ref<Data_trophy_item>& trophy, const QString& sHeading,
                                     const QList<double>& aMoney, double nStars)
{
    if (trophy)
        _trophy->setTrophyToLoad(trophy);
    _txtLabel->setText(sHeading);
    _txtRewardLabelWinner->setLocaText(u"label_winner"_s);
    // With stars, the winner has two numbers, each before an icon. Money alone is written with its currency, as it is
    // for the others.
    const bool bHasStars = nStars > 0;
    _txtRewardValuesWinner->setText(bHasStars ? Conversion::number(aMoney.value(0)) + u'\n' + Conversion::number(nStars)
                                              : Conversion::currency(aMoney.value(0)));
    constexpr double IconGap = 2;
    _txtRewardValuesWinner->setSize(_txtRewardValuesFinalists->width() -
                                    (bHasStars ? _txtCurrencyIcon->width() + IconGap : 0));
    // The star stands beside the second line.
    const double nLine = _txtRewardValuesWinner->textHeight() / 2;
    _imgStarsIcon->move(Unset, _txtRewardValuesWinner->y() + nLine + (nLine - _imgStarsIcon->height()) / 2, Rounded);
    _txtCurrencyIcon->bIsVisible(bHasStars);
    _imgStarsIcon->bIsVisible(bHasStars);
    _txtRewardLabelFinalists->setText(GLocale::getLang(u"label_finalist"_s) + u'\n' +
                                      GLocale::getLang(u"label_semifinalist"_s));
    _txtRewardValuesFinalists->setText(Conversion::currency(aMoney.value(1)) + u'\n' +
                                       Conversion::currency(aMoney.value(2)));
}
