#include "views/team/screens/training/boost/GUIAdsalesPopTrainingBoost.h"

#include "core/pools/SpritePool.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/MakeText.h"
#include "core/util/MathUtils.h"
#include "game/gateway/FilmGateway.h"
#include "game/loading/McLibrary.h"
#include "game/records/DataTraining.h"
#include "look/controls/MakeButton.h"
#include "runtime/base/Chance.h"
#include "runtime/media/Movie.h"
#include "runtime/time/Tween.h"

static constexpr double CoinSize = 170, CoinY = 24, InfoWidth = 560;

void GUIAdsalesPopTrainingBoost::init()
{
    GUIAdsalesPopUpBase::init();
    styleGUIWindow()->bDrawCloseButton = true;
    _width = Style::STAGE_WIDTH();
    _height = Style::STAGE_HEIGHT();
}

void GUIAdsalesPopTrainingBoost::build()
{
    GUIAdsalesPopUpBase::build();
    _spCoin = SpritePool::getSprite(getContainer());
    _spCoin->x((getContainerWidth() - CoinSize) / 2);
    _spCoin->y(movieBox()->y() + CoinY);
    _txtInfo = makeText(getContainer(), {.w = InfoWidth}, greyBoldText().wrapped().center());
    _btnAction = makeButton(getContainer(), {}, {}, {this, &GUIAdsalesPopTrainingBoost::onButton});
}

void GUIAdsalesPopTrainingBoost::addMovieBox()
{
    constexpr double Cross = 30;
    GUIWindow::getContainer()->parent()->visible(false);
    _spBox = SpritePool::getSprite(getContent());
    GUIAdsalesPopUpBase::addMovieBox();
    // The cross is larger than in a title bar. It grows around its middle.
    const double nSize = btnClose()->width(), nGrowth = (Cross - nSize) / 2;
    btnClose()->getAnchor()->scaleX(Cross / nSize);
    btnClose()->getAnchor()->scaleY(Cross / nSize);
    btnClose()->move(_width - nSize - nGrowth, nGrowth);
    getContent()->addChild(btnClose());
}

void GUIAdsalesPopTrainingBoost::openFor(const Data_v_trainingplan_session& session)
{
    // A film hides the box while it runs. If the box is still hidden, the player has broken the film off, and with it
    // has used up his win. This must come before changeState(), which shows the box again.
    if (!movieBox()->visible())
        _nWonSessionId = 0;
    openWindow();
    _nSessionId = session.slots.first()->sessionId;
    const bool bIsFirstBoost = session.videoCount == 0, bHasWon = _nWonSessionId == _nSessionId;
    changeState(bIsFirstBoost || bHasWon ? STATE_START_VIDEO : STATE_START_COIN_FLIP);
}

void GUIAdsalesPopTrainingBoost::changeState(const QString& sState)
{
    constexpr double BelowCoin = 200, Middle = 130;
    GUIAdsalesPopUpBase::changeState(sState);
    const bool bHasCoin = sState != STATE_START_VIDEO && sState != STATE_REDEEM;
    movieBox()->visible(true);
    _spCoin->visible(bHasCoin);
    _txtInfo->hide();
    _btnAction->hide();
    if (sState == STATE_START_VIDEO) {
        startWaiting();
        startFilm(FilmGateway::filmForTraining(_nSessionId));
    } else if (sState == STATE_START_COIN_FLIP) {
        flip();
    } else if (sState == STATE_REDEEM) {
        showResult(u"text_boost_ready"_s, u"label_redeem_boost_caps"_s, Middle);
    } else if (sState == STATE_START_CAPS) {
        showResult(u"text_yes_boost"_s, u"label_start_caps"_s, BelowCoin);
    } else if (sState == STATE_NO_BOOST) {
        showResult(u"text_no_boost"_s, u"label_close_caps"_s, BelowCoin);
    }
}

// Shows a text below the top of the film's box, and under it the button.
void GUIAdsalesPopTrainingBoost::showResult(const QString& sText, const QString& sButton, double y)
{
    constexpr double Gap = 12;
    _txtInfo->setLocaText(sText);
    _txtInfo->move((getContainerWidth() - InfoWidth) / 2, movieBox()->y() + y, Rounded);
    _txtInfo->show();
    _btnAction->setLocaLabel(sButton);
    _btnAction->move((getContainerWidth() - _btnAction->width()) / 2, _txtInfo->y() + _txtInfo->textHeight() + Gap,
                     Rounded);
    _btnAction->show();
}

Order GUIAdsalesPopTrainingBoost::reward(const QString& sFilm) const { return FilmGateway::boostTraining(sFilm); }

void GUIAdsalesPopTrainingBoost::onRewardVideoSucceeded(const Ref<DataVect>&) { changeState(STATE_REDEEM); }

void GUIAdsalesPopTrainingBoost::onButton()
{
    // In STATE_REDEEM there is nothing left to do: the boost was ordered at the end of the film.
    if (state() == STATE_START_CAPS)
        changeState(STATE_START_VIDEO);
    else
        closeWindow();
}

void GUIAdsalesPopTrainingBoost::closeWindow()
{
    cancelDelayedCalls(this);
    stopTweens(this);
    if (state() == STATE_START_COIN_FLIP)
        land();
    GUIAdsalesPopUpBase::closeWindow();
}

// The coin

// The loaded picture holds the coin as its first child.
Movie* GUIAdsalesPopTrainingBoost::coin() const
{
    Movie* const picture = as<Movie>(_spCoin->numChildren() > 0 ? _spCoin->childAt(0) : nullptr);
    return picture && picture->numChildren() > 0 ? as<Movie>(picture->childAt(0)) : nullptr;
}

double GUIAdsalesPopTrainingBoost::coinFrame() const { return coin() ? coin()->frame() : 1; }

void GUIAdsalesPopTrainingBoost::setCoinFrame(double nFrame)
{
    if (coin())
        coin()->frame(MathUtils::round(nFrame));
}

void GUIAdsalesPopTrainingBoost::flip()
{
    constexpr double InTheAir = 2;
    // The frames in which the coin lies with its winning or its losing side up.
    constexpr int Won = 28, Lost = 15;
    if (Movie* const picture = McLibrary::getInstance()->getMovie(u"animation/AdSales_CoinAnimation.swf"_s))
        _spCoin->addChild(picture);
    if (coin())
        coin()->play();
    _bWins = chance().bounded(2) == 0;
    // First the coin turns by itself. Then the tween leads it to the side on which it lands. That takes as long as the
    // movie needs from its beginning to that frame.
    delayedCall(InTheAir, {this, [this] {
                               const int nFrame = _bWins ? Won : Lost;
                               tween(this, nFrame / Movie::FramesPerSecond,
                                     {TweenTo::property(&GUIAdsalesPopTrainingBoost::coinFrame,
                                                        &GUIAdsalesPopTrainingBoost::setCoinFrame, nFrame)},
                                     {.onComplete = {this, &GUIAdsalesPopTrainingBoost::land}});
                           }});
}

void GUIAdsalesPopTrainingBoost::land()
{
    _nWonSessionId = _bWins ? _nSessionId : 0;
    changeState(_bWins ? STATE_START_CAPS : STATE_NO_BOOST);
    FilmGateway::reportCoin(_nSessionId, _bWins)->execute();
}
