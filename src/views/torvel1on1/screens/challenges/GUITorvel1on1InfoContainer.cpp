#include "views/torvel1on1/screens/challenges/GUITorvel1on1InfoContainer.h"

#include "core/ui/controls/GUIImage.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/ui/controls/behavior/ShowIf.h"
#include "core/ui/text/GUITextHtml.h"
#include "core/ui/text/MakeText.h"
#include "game/gateway/OneOnOneGateway.h"
#include "game/messages/Torvel1on1Message.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataOneOnOne.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUIIconButtons.h"
#include "look/controls/GUIOrderButton.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUIInfoContainer.h"
#include "look/panels/GUI_KQ_Content.h"

using State = Torvel1on1State;

static constexpr double Edge = 18, TrophyWidth = 120, TrophyHeight = 142, RewardHeight = 122;

GUITorvel1on1InfoContainer::GUITorvel1on1InfoContainer(Sprite* spParent, State::Contest contest,
                                                       Torvel1on1Cups::Kind cups)
    : GUI_KQ_Container(spParent),
      _contest(contest),
      _cups(cups)
{}

void GUITorvel1on1InfoContainer::build()
{
    constexpr double HeadlineY = 28, Gap = 16;
    GUI_KQ_Container::build();
    setLocaTitle(u"label_1on1_caps"_s);
    buildMatchPoints();
    buildTrophy();
    const double w = _width - 3 * Edge - TrophyWidth;
    _txtHeadline = makeText(getContainer(), {Edge, HeadlineY, w}, greyBoldText(),
                            _contest == State::Adhoc ? u"label_1on1_match_caps"_s : u"unique_1on1_cup_caps"_s);
    const double y = HeadlineY + _txtHeadline->textHeight() + Gap;
    _txtDescription = makeText<GUITextHtml>(getContainer(), {Edge, y, w}, noteText().lineSpacing(4));
    setDescription(u"text_1on1_info1"_s);
    buildReward();
    buildButtons();
    _screenBus.addEventListener(Torvel1on1Message::CUP_CHANGED, {this, &GUITorvel1on1InfoContainer::onCup});
}

void GUITorvel1on1InfoContainer::setDescription(const QString& sLocaId, const Value& oReplace)
{
    _txtDescription->setLocaText(sLocaId, oReplace);
    _txtDescription->fitInto(Edge + TrophyHeight - _txtDescription->y());
}

void GUITorvel1on1InfoContainer::buildMatchPoints()
{
    constexpr double Icon = 15, Right = 10, Top = 4, Text = 40, Gap = 4;
    const auto icon = make<GUIImage>(getContent());
    icon->styleGUIImage()->bImageCentered = icon->styleGUIImage()->bImageTinted = true;
    icon->setSize(Icon, Icon);
    icon->move(_width - Icon - Right, Top);
    icon->loadImage(u"icons/match_point.swf"_s);
    _txtMatchPoint = makeText(getContent(), {icon->x() - Text - Gap, Top, Text, Icon}, greyBoldText().small().right());
    onMatchPoints();
    NotificationSystem::getInstance()->addEventListener(GameNotificationEventClubResources::TYPE,
                                                        {this, &GUITorvel1on1InfoContainer::onMatchPoints});
}

void GUITorvel1on1InfoContainer::onMatchPoints()
{
    _txtMatchPoint->setText(QString::number(DataStorage::dataVirtualClubResources()->matchpoints));
}

void GUITorvel1on1InfoContainer::buildTrophy()
{
    constexpr double Inset = 4, GroundShare = 0.72, OverhangX = 12, OverhangY = 6;
    const auto box = make<GUI_KQ_Content>(getContainer());
    box->setSize(TrophyWidth, TrophyHeight);
    box->move(_width - Edge - TrophyWidth, Edge);
    if (_contest == State::Cup) {
        const auto ground = make<GUIImage>(box->getContainer());
        ground->setSize(TrophyWidth, std::round(TrophyHeight * GroundShare));
        ground->loadImage(u"images/bg_reward.swf"_s);
    }
    _imgTrophy = make<GUIMovie>(box->getContainer());
    _imgTrophy->styleGUIMovie()->bCentered = true;
    _imgTrophy->styleGUIMovie()->nTimeFadeIn = 0;
    if (_contest == State::Cup) {
        _imgTrophy->setSize(TrophyWidth - 2 * Inset, TrophyHeight - 2 * Inset);
        _imgTrophy->move(Inset, Inset);
        return showTrophy(_cups.current());
    }
    // A single match has no trophy, but a picture of the mentor, who leans out of his box.
    _imgTrophy->setSize(TrophyWidth + OverhangX, TrophyHeight + OverhangY);
    _imgTrophy->move(-OverhangX / 2, -OverhangY);
    _imgTrophy->loadMovie(u"employee/staff_mentor_friendly_1.swf"_s);
}

void GUITorvel1on1InfoContainer::showTrophy(int nCup)
{
    if (const QString sTrophy = _cups.trophy(nCup); !sTrophy.isEmpty())
        _imgTrophy->loadMovie(sTrophy);
}

void GUITorvel1on1InfoContainer::onCup(const ComponentMessageEvent& message)
{
    if (_contest == State::Cup)
        showTrophy(message.data()[u"nIndex"_s].toInt());
}

void GUITorvel1on1InfoContainer::buildReward()
{
    constexpr double Gap = 20, LineWidth = 180, FirstLine = 24, LineHeight = 18;
    _containerReward = make<GUIInfoContainer>(getContainer());
    _containerReward->setSize(_width - 2 * Edge, RewardHeight);
    _containerReward->move(Edge, Edge + TrophyHeight + Gap);
    _imgRewardBg = make<GUIImage>(_containerReward->getContainer());
    _imgRewardBg->setSize(_containerReward->getContainerWidth(), _containerReward->getContainerHeight());
    for (const Literal& sLine : {Literal(u"label_reward_info1"), Literal(u"label_reward_info2")})
        _rewardLines.append(makeText(_containerReward->getContainer(),
                                     {Gap, FirstLine + LineHeight * double(_rewardLines.size()), LineWidth},
                                     greyBoldText().small(), sLine));
    constexpr bool WithLines = true;
    showReward(u"label_win_reward"_s, u"images/torvel1on1_reward.swf"_s, WithLines);
}

void GUITorvel1on1InfoContainer::showReward(const QString& sLocaTitle, const QString& sPicture, bool bWithLines)
{
    _containerReward->setLocaTitle(sLocaTitle);
    _imgRewardBg->loadImage(sPicture);
    for (const Ref<GUIText>& line : std::as_const(_rewardLines))
        line->bIsVisible(bWithLines);
}

// The way out

void GUITorvel1on1InfoContainer::buildButtons()
{
    constexpr double BackWidth = 150, Gap = 8, FromBottom = 16;
    const double w = _width - 2 * Edge, nHalf = (w - Gap) / 2,
                 y = getContainerHeight() - StyleGUI_KQ_Button::BUTTON_HEIGHT_THICK - FromBottom;
    _btnBack = makeButton<GUIOrderButton<>>(getContainer(), {Edge, y, BackWidth}, u"label_back_caps"_s,
                                            {this, &GUITorvel1on1InfoContainer::onBack}, u"back"_s);
    _btnCancel = makeButton(getContainer(), {Edge, y, w}, u"label_challenge_cancel_caps"_s,
                            {this, &GUITorvel1on1InfoContainer::onCancel}, u"cancel"_s);
    for (const Ref<GUI_KQ_Button>& button : {_btnBack, _btnCancel})
        button->bGreyColored(true);
    _btnYes = makeButton<GUIOrderButton<GUICheckButton>>(getContainer(), {Edge, y, nHalf}, {},
                                                         {this, &GUITorvel1on1InfoContainer::onYes}, u"accept"_s);
    _btnNo = makeButton<GUIXButton>(getContainer(), {Edge + nHalf + Gap, y, nHalf}, {},
                                    {this, &GUITorvel1on1InfoContainer::onNo}, u"abort"_s);
    showOnly({_btnBack});
}

void GUITorvel1on1InfoContainer::showWayOut(Way way)
{
    _way = way;
    showOnly({way == Cancel ? _btnCancel : _btnBack});
}

void GUITorvel1on1InfoContainer::showOnly(const QList<GUI_KQ_Button*>& buttons)
{
    // The buttons lie over each other, as only some are shown at a time.
    for (const Ref<GUI_KQ_Button>& button : {_btnBack, _btnCancel, _btnYes, _btnNo})
        showIf(button, buttons.contains(button.get()));
}

bool GUITorvel1on1InfoContainer::dropQuestion()
{
    if (!_btnNo->bIsVisible() || _canceling.isRunning())
        return false;
    onNo();
    return true;
}

void GUITorvel1on1InfoContainer::enableButtons(bool bEnable)
{
    for (const Ref<GUI_KQ_Button>& button : {_btnBack, _btnCancel, _btnYes, _btnNo}) {
        if (bEnable)
            button->enable();
        else
            button->disableLoading();
    }
    _screenBus.dispatchMessage({Torvel1on1Message::LOADING, Value::record({{u"bIsLoading"_s, !bEnable}})});
}

// Leads back. A cup that was chosen but has not begun is given up first.
void GUITorvel1on1InfoContainer::onBack()
{
    const State state;
    const bool bCanGiveUpCup = !state.isBusy() && state.chain() && state.chain()->v_is_deleteable;
    if (_way != BackFromCup || !bCanGiveUpCup)
        return _screenBus.dispatchMessage({Torvel1on1Message::STEP_BACK, Value::record()});
    enableButtons(false);
    _canceling.start(OneOnOneGateway::endCup(), {this, &GUITorvel1on1InfoContainer::goToIntro},
                     {this, &GUITorvel1on1InfoContainer::onRefused}, u"cup_cancel"_s);
}

void GUITorvel1on1InfoContainer::onYes()
{
    const std::optional<Order> order = OneOnOneGateway::cancel(_contest);
    // There is nothing left to cancel if the challenge was answered meanwhile, or an opponent was found.
    if (!order)
        return goToIntro();
    enableButtons(false);
    _canceling.start(*order, {this, &GUITorvel1on1InfoContainer::goToIntro},
                     {this, &GUITorvel1on1InfoContainer::onRefused}, u"1on1InfoContainer"_s);
}

void GUITorvel1on1InfoContainer::goToIntro()
{
    _screenBus.dispatchMessage({Torvel1on1Message::BACK_INTRO, Value::record()});
}

void GUITorvel1on1InfoContainer::onRefused() { enableButtons(true); }
