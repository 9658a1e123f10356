/*
 * Stacks two trophy widgets of equal size above a footer, with the picture on opposite sides.
 */
#include "views/games/elements/cups/GUICupsRewardTab.h"

#include "views/games/elements/cups/GUICupsBasicTabFooter.h"

void GUICupsRewardTab::build()
{
    constexpr double Margin = 10;
    _footer = make<GUICupsBasicTabFooter>(getContent());
    _footer->setSize(_width);
    _footer->move(0, _height - _footer->height());
    // With the footer at 310 each widget is 145 high: the upper one ends at 145, the lower one
    // runs from 155 to 300, and 10 remain above the footer.
    const double h = (_footer->y() - 2 * Margin) / 2;
    constexpr bool TrophyLeft = true;
    const auto addTrophy = [&](double y, bool bTrophyLeft, GUICupsTrophyWidget::Type type) {
        Ref<GUICupsTrophyWidget> widget = make<GUICupsTrophyWidget>(getContent());
        widget->bTrophyLeft = bTrophyLeft;
        widget->nTrophyWidgetType = type;
        widget->setSize(_width - 2 * Margin, h);
        widget->move(Margin, y);
        return widget;
    };
    _trophyUpper = addTrophy(0, TrophyLeft, GUICupsTrophyWidget::TROPHY_WIDGET_TYPE_GOLD);
    _trophyLower = addTrophy(h + Margin, !TrophyLeft, _nLowerType);
}
