#pragma once

#include "elements/adsales/GUIAdsalesPopUpBase.h"

class Data_v_trainingplan_session;
class GUIText;
class GUI_KQ_Button;
class Movie;

// The window in which a training session that has begun is boosted. The first boost takes an advertising film. For a
// second one the player must win a coin flip, and then watch another film. The window covers the whole stage and has no
// panel: over its veil stand only the film's box, and the cross in the corner.
class GUIAdsalesPopTrainingBoost : public GUIAdsalesPopUpBase {
public:
    // The states that this window adds to those of its base. In the first one the coin is in the air.
    static constexpr Literal STATE_START_COIN_FLIP = u"state_start_coin_flip";
    // The flip was won, and the second film can start.
    static constexpr Literal STATE_START_CAPS = u"state_start_caps";
    // The flip was lost.
    static constexpr Literal STATE_NO_BOOST = u"state_no_boost";

    using GUIAdsalesPopUpBase::GUIAdsalesPopUpBase;

    // Opens the window for a session. A player who has won the flip, and closed the window before the film began, need
    // not flip again.
    void openFor(const Data_v_trainingplan_session& session);
    // Closes the window. If the coin is still in the air, the flip is decided at once.
    void closeWindow() override;
    void close() override { closeWindow(); }

    KQSprite* getContainer() const override { return _spBox; }
    double getContainerWidth() const override { return width(); }
    double getContainerHeight() const override { return height(); }

protected:
    void init() override;
    void build() override;
    void addMovieBox() override;
    void changeState(const QString& sState) override;
    void videoEnds() override { startWaiting(); }
    Order reward(const QString& sFilm) const override;
    void onRewardVideoSucceeded(const Ref<DataVect>& records) override;

private:
    void flip();
    // Ends the flip: shows whether it was won, and tells the gateway.
    void land();
    void showResult(const QString& sText, const QString& sButton, double y);
    void onButton();
    // Returns the movie of the turning coin; nullptr until it is loaded. Its frame is what the flip animates.
    Movie* coin() const;
    double coinFrame() const;
    void setCoinFrame(double nFrame);

    qint64 _nSessionId = 0;
    // The session for which the flip was won last; 0 for none.
    qint64 _nWonSessionId = 0;
    // Whether the coin that is in the air will win.
    bool _bWins = false;
    // Takes the place of the panel's container.
    Ref<KQSprite> _spBox;
    Ref<KQSprite> _spCoin;
    Ref<GUIText> _txtInfo;
    Ref<GUI_KQ_Button> _btnAction;
};
