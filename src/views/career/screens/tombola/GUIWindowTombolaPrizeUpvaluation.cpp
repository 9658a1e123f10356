#include "views/career/screens/tombola/GUIWindowTombolaPrizeUpvaluation.h"

#include "core/ui/controls/GUIButton.h"
#include "core/ui/text/GUIText.h"
#include "elements/player/info/GUIPlayerInfo.h"
#include "elements/player/slides/GUIPlayerSkills.h"
#include "game/records/DataPlayer.h"
#include "look/panels/GUIInfoContainer.h"

void GUIWindowTombolaPrizeUpvaluation::constructed()
{
    GUI_KQ_Window::constructed();
    setSize(420, 600);
}

void GUIWindowTombolaPrizeUpvaluation::init()
{
    GUI_KQ_Window::init();
    styleGUIWindow()->bIsModal = true;
}

void GUIWindowTombolaPrizeUpvaluation::build()
{
    GUI_KQ_Window::build();
    setLocaTitle(u"label_improve_bonus_caps"_s);
    btnOk()->move((_width - btnOk()->width()) / 2, Unset, Rounded);
}

void GUIWindowTombolaPrizeUpvaluation::setData(const Ref<Data_player>& player, const QString& sSkill, double nGain)
{
    constexpr double Margin = 12, PlayerHeight = 220, Inset = 8;
    const double w = getContainerWidth() - 2 * Margin;
    const auto person = make<GUIInfoContainer>(getContainer());
    person->setSize(w, PlayerHeight);
    person->move(Margin, Margin);
    person->setTitle(player->firstname + u' ' + player->surname);
    const auto info = make<GUIPlayerInfo>(person->getContainer());
    info->setSize(w - 2 * Inset, person->getContainerHeight() - 2 * Inset);
    info->move(Inset, Inset);
    info->setData(player);
    // Hides only the caption: the talent itself is shown.
    info->txtTalent()->hide();

    const double y = PlayerHeight + 2 * Margin;
    const auto panel = make<GUIInfoContainer>(getContainer());
    panel->setSize(w, btnOk()->y() - y - Margin);
    panel->move(Margin, y);
    panel->setLocaTitle(u"label_skills"_s);
    const auto skills = make<GUIPlayerSkills>(panel->getContainer());
    skills->setSize(w - 2 * Inset, panel->getContainerHeight() - 2 * Inset);
    skills->move(Inset, Inset);
    static constexpr Literal Skills[] = {u"kep", u"def", u"mid", u"wng", u"off", u"experience"};
    GUIPlayerSkills::Gains gains = {};
    for (std::size_t i = 0; i < gains.size(); ++i)
        gains.at(i) = Skills[i] == sSkill ? nGain : 0;
    skills->showStatDiff(*player, gains);
}
