#include "elements/clubSettings/GUIDesignLockBar.h"

#include "core/util/GLocale.h"

Ref<GUIDesignLockBar> GUIDesignLockBar::makeFor(GUIElement* designer)
{
    constexpr double Gap = 16;
    const auto bar = make<GUIDesignLockBar>(designer->getContent());
    bar->setSize(designer->width() - Style::BUTTON_WIDTH() - Gap, Style::BUTTON_HEIGHT());
    bar->move(0, designer->height() - Style::BUTTON_HEIGHT());
    bar->hide();
    return bar;
}

void GUIDesignLockBar::init()
{
    GUIStatusBar::init();
    styleGUI_KQ_Content()->bDrawOutline = true;
    styleGUIStatusBar()->styleGUITextLabel->nColor = UtilsColor::COLOR_TEXT_DARKGREY_BOLD;
}

void GUIDesignLockBar::showAchievement(const QString& sAchievement)
{
    setBar(UtilsColor::COLOR_WHITE, u"icons/lock_closed.swf"_s,
           GLocale::getLang(u"label_achievementneeded"_s, Value::record({{u"0"_s, sAchievement}})));
    show();
}
