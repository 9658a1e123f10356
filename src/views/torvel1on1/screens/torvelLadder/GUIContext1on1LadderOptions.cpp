#include "views/torvel1on1/screens/torvelLadder/GUIContext1on1LadderOptions.h"

#include "core/util/GLocale.h"
#include "game/records/DataClub.h"
#include "game/records/DataOneOnOne.h"
#include "game/rules/MatchLinks.h"
#include "game/rules/Navigation.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"

GUIContext1on1LadderOptions::GUIContext1on1LadderOptions(GUIElement* element, KQSprite* layer, const Value& rank)
    : GUIContextContainer(element, layer, BuildLater),
      _rank(rank.toObject<Data_v_torvel_1on1_ladder_rank>())
{}

void GUIContext1on1LadderOptions::constructed()
{
    constexpr double Width = 250, Height = 132;
    GUIContextContainer::constructed();
    styleGUIContextContainer()->bDrawLightBG = true;
    styleGUIContextContainer()->bDrawSeperator = false;
    styleGUISimpleContextContainer()->sAlign = GUI_Enum_Alignment::LEFT;
    setSize(Width, Height);
}

void GUIContext1on1LadderOptions::build()
{
    GUIContextContainer::build();
    setLocaTitle(u"label_options_caps"_s);
    constexpr double Gap = 12, x = INLAY_POS_X + Gap;
    const double w = _width - 2 * x, h = Style::BUTTON_HEIGHT();
    const double y = styleGUIContextContainer()->nHeightTitleBar + INLAY_POS_Y + Gap;
    makeButton(getContainer(), {x, y, w, h}, u"label_profilebutton_caps"_s,
               {this, &GUIContext1on1LadderOptions::onProfile});
    const auto challenge = makeButton(getContainer(), {x, y + h + Gap, w, h}, u"label_challenge_direct_caps"_s,
                                      {this, &GUIContext1on1LadderOptions::onChallenge});
    const Ref<Data_v_torvel1on1>& state = DataStorage::dataVirtualTorvel1on1();
    // Nobody can challenge himself, or a club without a manager.
    if (_rank->account_id == 0 || _rank->account_id == DataStorage::dataAccount()->account_id)
        challenge->disable(GLocale::getLang(u"text_1on1_error_6"_s));
    // A player who is busy with another one-on-one can't challenge anybody.
    else if (!state || !state->is_available)
        challenge->disable(GLocale::getLang(u"text_1on1_self_running"_s));
}

void GUIContext1on1LadderOptions::onProfile()
{
    // The bubble may be gone after closeAtOnce(), and the row with it.
    const Ref<Data_v_torvel_1on1_ladder_rank> rank = _rank;
    closeAtOnce();
    Navigation::current().goToOpponent(ClubVisit{rank->club_id, rank->club_db});
}

void GUIContext1on1LadderOptions::onChallenge()
{
    const Ref<Data_v_torvel_1on1_ladder_rank> rank = _rank;
    closeAtOnce();
    MatchLinks::challenge(rank->club_id, rank->club_db, rank->club_name);
}
