#include "views/home/screens/profile/GUIProfileBestPlayers.h"

#include "core/util/UtilsColor.h"
#include "elements/iconTextElement/GUIIconTextElement.h"
#include "game/records/DataClub.h"
#include "game/records/DataPlayer.h"
#include "game/rules/UtilsPlayer.h"
#include "look/panels/GUI_KQ_Container.h"
#include "views/home/screens/profile/GUIProfileBestPlayersSetup.h"
#include "views/home/screens/profile/GUIProfileBestPlayersSlide.h"

void GUIProfileBestPlayers::init()
{
    GUISlideShowContainer::init();
    // Slide 0, which leads to the shirts, has an icon in place of its dot. Other clubs lack that slide.
    styleGUISlideShowContainer()->styleGUISlideShow->styleGUISlideShowControl->nIndexSettingsTab = _bIsUser ? 0 : -1;
}

void GUIProfileBestPlayers::build()
{
    constexpr double Width = 50, IconSize = 16, LabelSize = 10;
    GUISlideShowContainer::build();
    if (_bIsUser)
        slideShow()->addSlideElement(classOf<GUIProfileBestPlayersSetup>());
    _bestElevenElement = make<GUIIconTextElement>(elContainer()->getTitleBar());
    _bestElevenElement->style()->nIconSize = IconSize;
    _bestElevenElement->style()->nLabelSize = LabelSize;
    _bestElevenElement->setSize(Width, elContainer()->styleGUIContainer()->nHeightTitleBar);
    _bestElevenElement->move(_width - Width, 0);
    startWaiting();
}

void GUIProfileBestPlayers::setData(const QList<Ref<Data_player>>& players, const Data_club& club)
{
    constexpr double IconLower = 4;
    constexpr bool WithBackground = true;
    constexpr int PerSlide = GUIProfileBestPlayersSlide::MAX_AMOUNT;
    _bestElevenElement->setData(u"icons/strength_best11.swf"_s, u' ' + club.strength11Text(), IconLower);
    stopWaiting();
    QStringList shown;
    for (const Ref<Data_player>& player : players)
        shown.append(u"%1 %2 %3"_s.arg(player->player_id).arg(UtilsPlayer::getStrength(*player), player->surname));
    if (std::exchange(_shown, shown) == shown)
        return;

    // All slides are made anew, but for the one that leads to the shirts. The player stays at the place to which he has
    // leafed.
    const int nFirst = _bIsUser ? 1 : 0, nBefore = slideShow()->nCurrentIndex();
    const bool bWasEmpty = slideShow()->getNumOfSlides() == nFirst;
    while (slideShow()->getNumOfSlides() > nFirst)
        slideShow()->removeSlide(slideShow()->getNumOfSlides() - 1);
    const int nColor = styleGUISlideShowContainer()->nColorDecorationBar;
    // A slide shows three footballers. If fewer are left at the end, they get none.
    for (qsizetype i = 0; i + PerSlide <= players.size(); i += PerSlide) {
        const auto slide =
            make<GUIProfileBestPlayersSlide>(slideShow()->getContent(), players.mid(i, PerSlide), _bIsUser,
                                             nColor >= 0 ? Rgb(nColor) : Rgb(UtilsColor::COLOR_KQ_GREEN_DARK));
        slide->setSize(slideShow()->getContainerWidth(), slideShow()->getContainerHeight());
        slideShow()->addSlideElement(slide, WithBackground);
    }
    slideShow()->selectSlide(bWasEmpty ? nFirst : std::min(nBefore, slideShow()->getNumOfSlides() - 1));
}
