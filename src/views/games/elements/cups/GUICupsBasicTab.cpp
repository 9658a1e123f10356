/*
 * Lays out the shared parts of a cup tab once in build() and hides them, apart from the round
 * text, until a derived tab has something to say. The footer is fixed to the bottom edge, and the
 * club's standing is hung above it from the height of its text, so that text has to be placed
 * again after each change. The trophy sits at the top right and keeps its loaded picture between
 * updates as long as nothing drawn in it has changed.
 */
#include "views/games/elements/cups/GUICupsBasicTab.h"

#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "elements/league/GUILeagueAwardImage.h"
#include "game/records/DataCareer.h"
#include "views/games/elements/cups/GUICupsBasicTabFooter.h"

static constexpr double Margin = 20, TrophyWidth = 120, TrophyHeight = 140;

Ref<GUILeagueAwardImage> GUICupsBasicTab::makeTrophyTile(KQSprite* parent)
{
    constexpr double TopRadius = 7;
    Ref<GUILeagueAwardImage> tile = make<GUILeagueAwardImage>(parent);
    StyleGUILeagueAwardImage& style = *tile->style();
    style.bHasAwardImage = style.bHasGreyOverlay = false;
    style.bHasAwardTrophy = style.bHasAdditionalWhiteBG = style.bHasOutline = true;
    style.lineDescriptorOutline.nColor = 0xCCCCCC;
    style.roundingMask = Rounding(TopRadius, TopRadius, 0, 0);
    style.nAlphaImageBackground = 0.4;
    return tile;
}

void GUICupsBasicTab::build()
{
    constexpr double RoundInfoWidth = 200, ListTitleHeight = 24;
    _txtRoundInfo = makeText(getContent(), {Margin, 0, RoundInfoWidth}, greyText().wrapped());

    _trophy = makeTrophyTile(getContent());
    _trophy->setSize(TrophyWidth, TrophyHeight);
    // The trophy keeps only half a margin to the right edge: with a width of 500 it starts at 370
    // and ends at 490.
    _trophy->move(_width - TrophyWidth - Margin / 2, 0);

    _footer = make<GUICupsBasicTabFooter>(getContent());
    _footer->setSize(_width);
    _footer->move(0, _height - _footer->height());

    _txtCupStateInfo = makeText(getContent(), {.w = _width - 2 * Margin}, greyText().wrapped());
    // Reads the footer's y, so it must come after the footer has been moved.
    repositionInfoTxt();

    _txtListTitle = makeText<GUITextHtml>(getContent(), {0, 0, _width - Margin, ListTitleHeight},
                                          greyText().vAlign(GUI_Enum_Alignment::MIDDLE));

    // Derived tabs show the other parts when they have something to tell there.
    showAll(false);
    _txtRoundInfo->show();
}

void GUICupsBasicTab::repositionInfoTxt()
{
    // The text grows upwards: with the footer at 310 and a text height of 30 it starts at 260 and
    // ends 20 above the footer.
    _txtCupStateInfo->move(Margin, _footer->y() - Margin - _txtCupStateInfo->textHeight());
}

double GUICupsBasicTab::yBelowTrophy() const { return _trophy->y() + _trophy->height(); }

void GUICupsBasicTab::showTrophy(const Ref<Data_trophy_item>& trophy)
{
    constexpr bool WithReset = true;
    // Null as long as no trophy has been set, which counts as a change below.
    const Ref<Data_trophy_item> shown = _trophy->getTrophyLoaded();
    // The strength is written on the trophy, so its picture is made anew for that too.
    if (!shown || shown->trophy_id != trophy->trophy_id || shown->v_im_avg_strength != trophy->v_im_avg_strength)
        _trophy->setTrophyToLoad(trophy, WithReset);
    _trophy->show();
}

void GUICupsBasicTab::hideChildren() { showAll(false); }
void GUICupsBasicTab::showChildren() { showAll(true); }

void GUICupsBasicTab::showAll(bool bShow)
{
    for (const Ref<GUIElement>& part :
         std::initializer_list<Ref<GUIElement>>{_txtRoundInfo, _trophy, _footer, _txtCupStateInfo, _txtListTitle})
        part->bIsVisible(bShow);
}
