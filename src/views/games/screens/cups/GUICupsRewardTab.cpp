/*
 * Stacks two trophy widgets above a footer. The footer comes first, because its height decides
 * what is left for them.
 */
#include "views/games/screens/cups/GUICupsRewardTab.h"

#include "views/games/screens/cups/GUICupsBasicTabFooter.h"

void GUICupsRewardTab::build()
{
    constexpr double Margin = 10;
    _footer = make<GUICupsBasicTabFooter>(getContent());
    _footer->setSize(_width);
    _footer->move(0, _height - _footer->height());
    // With the footer at 420, each widget is 200 high: one from 0 to 200, the other from 210 to
    // 410.
    const double h = (_footer->y() - 2 * Margin) / 2;
    const auto addTrophy = [&](double y) {
        Ref<GUICupsTrophyWidget> widget = make<GUICupsTrophyWidget>(getContent());
        // Both fields must be set before setSize(), which reads them.
        widget->bTrophyLeft = y == 0;
        widget->nTrophyWidgetType = y == 0 ? GUICupsTrophyWidget::TROPHY_WIDGET_TYPE_GOLD : _nLowerType;
        widget->setSize(_width - 2 * Margin, h);
        widget->move(Margin, y);
        return widget;
    };
    _trophyUpper = addTrophy(0);
    _trophyLower = addTrophy(h + Margin);
}
