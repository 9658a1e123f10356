/*
 * Plays a film that reveals whether the club has won the tombola, with one button that first
 * starts the film and later leads on. buildContent() loads the film that fits the result,
 * showWinner() writes the winner into it once it has loaded, onGo() plays it, and onPlayed() stops
 * it at the end. The button is enabled only while a tap makes sense, and _bHasPlayed tells the
 * first tap from the second. All steps after buildContent() rely on _tombola and its club being
 * set.
 */
#include "frame/news/container/LotteryEventContainer.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/ui/controls/GUIMovie.h"
#include "core/ui/text/MakeText.h"
#include "elements/avatar/GUIAvatar.h"
#include "elements/lottery/GUIWindowTombolaPrizeLoanPlayer.h"
#include "elements/userevents/UserEventJumpLink.h"
#include "game/records/DataCard.h"
#include "game/records/DataClub.h"
#include "game/records/DataLottery.h"
#include "game/records/DataNews.h"
#include "game/rules/Ownership.h"
#include "game/stores/ConstantDataStorage.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "runtime/media/Movie.h"
#include "runtime/text/Letters.h"
#include "runtime/time/Tween.h"

// Needs _tombola with its club, which buildContent() checks before the first call.
bool LotteryEventContainer::bHasWon() const { return isOwnClub(_tombola->v_club->club_id, _tombola->v_club->club_db); }

void LotteryEventContainer::buildContent()
{
    constexpr double Width = 300, Height = 165, Radius = 4;
    const Rounding rounding(Radius, Radius, Radius, Radius);
    _movie = make<GUIMovie>(this);
    _movie->styleGUIMovie()->bCentered = true;
    _movie->setSize(Width, Height);
    addRow({_movie});
    // One shape rounds the corners of the film, the other is the ground behind it.
    const Ref<Shape> mask = ShapePool::getShape(this), ground = ShapePool::getShape(this);
    childIndex(ground, 0);
    for (Shape* shape : {mask.get(), ground.get()})
        Pen(shape).drawRoundRect(_movie->x(), _movie->y(), Width, Height, rounding, UtilsColor::COLOR_GRAY_LIGHT);
    _movie->mask(mask);

    _btnGo = makeButton(this, {}, u"label_go_caps"_s, {this, &LotteryEventContainer::onGo});
    addRow({_btnGo});
    // showWinner() enables the button.
    _btnGo->disable();

    _tombola = as<Data_tombola>(event().dataEntity);
    // Without a finished draw and a winner no film is loaded, so showWinner() is never called and
    // the button stays disabled.
    if (!_tombola || _tombola->status != Data_tombola::STATUS_FINISHED || !_tombola->v_club)
        return;
    // This event comes when the film has loaded. The player starts it by the button.
    _movie->addEventListener(ElementEvent::COMPLETE_EVENT, {this, &LotteryEventContainer::showWinner});
    _movie->loadMovie(bHasWon() ? u"lottery/animation_tombola_win.swf"_s : u"lottery/animation_tombola_lose.swf"_s);
}

// Places logo and name inside the film's own sprite "clubname", so they move along with it. If the
// film or that sprite is missing, the button stays disabled.
void LotteryEventContainer::showWinner()
{
    constexpr double Logo = 90, Gap = 8, Most = 350;
    Movie* const movie = _movie->getMovieClip();
    const Ref<Sprite> place = movie ? as<Sprite>(movie->descendantByName(u"clubname"_s)) : nullptr;
    if (!place)
        return;
    const Data_club& club = *_tombola->v_club;
    const auto logo = make<GUIAvatar>(place);
    logo->setSize(Logo, Logo);
    if (club.dataAvatar)
        logo->setData(club.dataAvatar);
    // A name of 14 letters still gets the larger size, one of 15 the smaller; fitIntoLine() then
    // deals with what is wider than 350.
    const bool bIsLong = Letters::count(club.v_name_full) > 14;
    const auto name =
        makeText(place, {0, 0, Most}, greyText().bold().size(bIsLong ? StyleGUIText::STD_XXL : StyleGUIText::STD_XXXL));
    name->setText(club.v_name_full);
    name->fitIntoLine();
    // Centers logo and name together on the sprite's origin. With a name 202 wide, x is -(90 + 8 +
    // 202) / 2 = -150 and the name starts at -52; y is -36. The width must be measured after the
    // name was fitted.
    const double x = -std::round((Logo + Gap + name->textWidth()) / 2), y = -std::round(Logo / 2.5);
    logo->move(x, y);
    name->move(x + Logo + Gap, y + (Logo - name->textHeight()) / 2, Rounded);
    // Stops the film at its beginning until the player taps the button.
    movie->frame(1);
    _btnGo->enable();
}

// The first tap plays the film, and the second one jumps to the tombola. The button is disabled in
// between, so the second tap can't come before onPlayed().
void LotteryEventContainer::onGo()
{
    if (_bHasPlayed) {
        UserEventJumpLink::create(u"career_tombola_tombola"_s, event().param)->jump();
        return closeBubble();
    }
    _bHasPlayed = true;
    _btnGo->setLocaLabel(u"label_go_tombola_caps"_s);
    _btnGo->disable();
    Movie* const movie = _movie->getMovieClip();
    movie->frame(1);
    movie->play();
    // Frame 1 is on show already, so a film of 101 frames is over after 100 steps.
    delayedCall((movie->numFrames() - 1) / Movie::FramesPerSecond, {this, &LotteryEventContainer::onPlayed});
}

void LotteryEventContainer::onPlayed()
{
    Movie* const movie = _movie->getMovieClip();
    // Stops the film at its end: it would begin anew.
    movie->frame(movie->numFrames());
    _btnGo->enable();
    // The window opens by itself only for a winner; otherwise the bubble stays until the next tap.
    if (bHasWon())
        showLoanPlayer();
}

void LotteryEventContainer::showLoanPlayer()
{
    const Ref<Data_tombola_prize>& prize = _tombola->v_dataTombolaPrize;
    const Ref<Data_card> card =
        prize ? ConstantDataStorage::dataVectCards()->getElementById<Data_card>(prize->foreign_id) : nullptr;
    // Any other prize, or none, keeps the bubble open, and the button still leads to the tombola.
    if (!card || card->subcategory != u"loan_player")
        return;
    make<GUIWindowTombolaPrizeLoanPlayer>(card);
    closeBubble();
}
