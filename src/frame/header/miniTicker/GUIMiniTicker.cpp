/*
 * Draws the match panel and leaves the decisions to the controller that build() creates. The
 * controller calls setInitialData() when it takes up a match, then update() with a complete model
 * at each change. It also asks for films through playAnimation() and waits for ANIMATION_FINIHED
 * before it shows a filmed goal or closes the ticker.
 */
#include "frame/header/miniTicker/GUIMiniTicker.h"

#include "core/events/ElementMouseEvent.h"
#include "core/storage/Settings.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIImage.h"
#include "core/ui/text/MakeText.h"
#include "elements/avatar/GUIAvatar.h"
#include "frame/header/miniTicker/GUIKeyAnimations.h"
#include "frame/header/miniTicker/GUIMiniTickerController.h"
#include "frame/header/miniTicker/GUIMiniTickerUpdateModel.h"
#include "game/records/DataClub.h"
#include "game/records/DataMatch.h"
#include "game/rules/UtilsLoca.h"

static constexpr double EmblemSize = 54;

void GUIMiniTicker::build()
{
    constexpr double TypeY = 10, ScoreY = 42, TimerY = 74, StateY = 98;
    const auto imgBG = make<GUIImage>(this);
    imgBG->styleGUIImage()->nTimeFadeIn = 0;
    imgBG->setSize(_width, _height);
    imgBG->loadImage(u"images/bg_miniticker.swf"_s);
    LabelLook look = whiteText().center();
    // Nothing moves here. This only draws the letters without hinting, in their exact shapes.
    look.bAnimated = true;
    _txtMatchType = makeText(this, {0, TypeY, _width}, look.small());
    _txtScore = makeText(this, {0, ScoreY, _width}, look.size(StyleGUIText::STD_XL).bold());
    // This is the right edge of the left emblem, and the timer gets what lies between both
    // emblems. At a width of 240 it is (80 + 54) / 2 = 67, which leaves 106.
    const double xEmblemEnd = (_width / 3 + EmblemSize) / 2;
    _txtTimer = makeText(this, {xEmblemEnd, TimerY, _width - 2 * xEmblemEnd}, look.large());
    _txtState = makeText(this, {0, StateY, _width}, look.small());
    _ctr = make<GUIMiniTickerController>(this);

    // The order of creation is the order of the layers: the emblems come after the click layer, so
    // that they get their own taps. The films lie on top, but ignore the mouse.
    const auto clickLayer = make<GUIClickLayer>(this);
    clickLayer->setSize(_width, _height);
    clickLayer->addEventListener(ElementMouseEvent::CLICK_EVENT, {_ctr.get(), &GUIMiniTickerController::onClick});
    _imgLeftAvatar = makeAvatar(0);
    _imgRightAvatar = makeAvatar(2);
    if (!Settings::ANIMATIONS_ON())
        return;
    _films = make<GUIKeyAnimations>(this);
    _films->setSize(_width, _height);
    _films->addEventListener(GUIKeyAnimations::ENDED, {this, &GUIMiniTicker::onFilmEnded});
}

Ref<GUIAvatar> GUIMiniTicker::makeAvatar(int nThird)
{
    constexpr double Size = EmblemSize;
    const auto avatar = make<GUIAvatar>(this);
    avatar->setSize(Size, Size);
    // At a width of 240 the centres are at 40 and 200, so the emblems start at 13 and 173.
    avatar->move((nThird + 0.5) * _width / 3 - Size / 2, (_height - Size) / 2, Rounded);
    avatar->bHasJumpLink(true);
    return avatar;
}

void GUIMiniTicker::playAnimation(const QString& sFilm)
{
    // A film that is skipped must still be answered, or the controller would hold back the score.
    // The answer then comes before this call returns, so the caller has to set its flags first.
    if (_films && bIsVisible() && _ctr->bIsTickerActive())
        _films->play(sFilm);
    else
        onFilmEnded();
}

void GUIMiniTicker::onFilmEnded() { dispatchEvent(Event(ANIMATION_FINIHED)); }

void GUIMiniTicker::setInitialData(const Data_match& match)
{
    constexpr int Home = 1, Away = 2;
    _txtMatchType->setText(UtilsLoca::getMatchTypeLocaString(match.match_type, match.v_licenced_match > 0));
    _imgLeftAvatar->setData(UtilsMatches::getDataAvatarOf(match, Home));
    _imgRightAvatar->setData(UtilsMatches::getDataAvatarOf(match, Away));
}

void GUIMiniTicker::update(const GUIMiniTickerUpdateModel& model)
{
    // Before the match starts the controller leaves both goals empty.
    _txtScore->setLocaText(u"label_gameresult"_s,
                           Value::record({{u"0"_s, model.sHomeGoals}, {u"1"_s, model.sAwayGoals}}));
    const KQ_Struct_MatchClock& clock = model.clock;
    _txtTimer->setColor(Rgb(clock.nColor));
    // Between the emblems there is room for a clock in large letters, or for date and time in small ones.
    const bool bIsDate = clock.sSec.isEmpty();
    _txtTimer->setTextFormat(bIsDate ? StyleGUIText::STD_S : StyleGUIText::STD_L);
    // Hours select the full counter. Without them, minutes and seconds are joined, as in 45:07,
    // and if the seconds are empty too, sMin holds the whole text for date and time.
    if (!clock.sHrs.isEmpty())
        _txtTimer->setLocaText(u"label_counter"_s,
                               Value::record({{u"hh"_s, clock.sHrs}, {u"mm"_s, clock.sMin}, {u"ss"_s, clock.sSec}}));
    else
        _txtTimer->setText(bIsDate ? clock.sMin : clock.sMin + u':' + clock.sSec);
    // Comes last, since the fit depends on both text and format.
    _txtTimer->fitIntoLine();
    // Injury time takes the place of the phase: 02:10 appears as +02:10 in green.
    const bool bIsInjuryTime = !model.sInjuryTime.isEmpty();
    _txtState->setColor(bIsInjuryTime ? UtilsColor::COLOR_KQ_GREEN : UtilsColor::COLOR_WHITE);
    _txtState->setText(bIsInjuryTime ? u'+' + model.sInjuryTime : model.sMatchState);
}

void GUIMiniTicker::onDestroy()
{
    // There is no controller if build() hasn't run. Otherwise it lets go of the match first, so
    // that no event reaches a ticker that is being taken down.
    if (_ctr)
        _ctr->deRegisterMatchObserverEvents();
    GUIElement::onDestroy();
}
