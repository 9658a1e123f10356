/*
 * Draws one theme card and turns its buttons into orders to ArenaController. build() makes the
 * parts that stay, setData() fills them from the theme's row, and redraw() puts all that depends
 * on the club into _contState, as presentState() decides. News and the server's answers lead back
 * to setData() with the row that the store has now. The handlers read _theme, so setData() must
 * have run before an event or a click arrives.
 */
#include "views/club/screens/arena/themes/GUICoverFlowElementTheme.h"

#include "core/datas/DataVect.h"
#include "core/drawing/Pen.h"
#include "core/events/DecisionEvent.h"
#include "core/events/ElementMouseEvent.h"
#include "core/loader/AssetTable.h"
#include "core/pools/ShapePool.h"
#include "core/storage/Settings.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "game/calls/ArenaController.h"
#include "game/loading/AssetDataManager.h"
#include "game/messages/StadiumMessage.h"
#include "game/news/GameNotificationEvents.h"
#include "game/news/NotificationSystem.h"
#include "game/records/DataClub.h"
#include "game/records/DataStadium.h"
#include "game/rules/ShopFront.h"
#include "game/stores/DataStorage.h"
#include "look/controls/GUISpendStarsButton.h"
#include "look/controls/GUIStatusBar.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"
#include "views/club/screens/arena/construction/GUIPriceTag.h"

namespace {

// StripHeight and StripMargin hold for the strip and for the buttons, so that both stand on one
// line at the bottom of the card.
constexpr double Margin = 12, PictureHeight = 161, StripHeight = 28, StripMargin = 8, ButtonGap = 6;

// Whether the server is just selling or setting a theme.
bool isWaiting() { return ArenaController::getInstance()->isWaitingFor(ArenaController::CALL_BUY_ARENA_THEME); }

} // namespace

// What the card says of the theme at its bottom, and what the player can do there. Without a key there is no strip with
// text.
struct GUICoverFlowElementTheme::State {
    // None leaves the strip its full width. Activate and Buy send an order, while Shop only opens
    // the shop for stars.
    enum Action { None, Activate, Shop, Buy };

    Rgb nColor = 0;
    QString sIcon = {};
    QString sLocaId = {};
    Action action = None;
    bool bShowsPrice = false;
    // The values for the placeholders in the text of sLocaId, such as the level that is needed.
    Value oReplace = {};
};

// Static, because GUIArenaThemes also asks it, to find the card at which it opens.
bool GUICoverFlowElementTheme::bIsCurrent(const Data_arena_theme& theme)
{
    return theme.arena_theme_id == DataStorage::dataClub()->arena_current_theme_id;
}

// The first rule that fits decides, so their order matters. Take a premium theme for level 6 that
// costs 100 stars and is not owned. A club at level 4 sees the lock and no button, however many
// stars it has. At level 6 with 50 stars it gets Shop, and with 100 stars Buy.
GUICoverFlowElementTheme::State GUICoverFlowElementTheme::presentState() const
{
    const Data_arena_theme& theme = *_theme;
    // Only premium themes show a price, in stars.
    const bool bIsPremium = theme.is_premium > 0;
    const QString sInfo = u"icons/info.swf"_s;
    if (bIsCurrent(theme))
        return {.nColor = UtilsColor::COLOR_STADIUM_GREEN,
                .sIcon = u"icons/checkmark_on.swf"_s,
                .sLocaId = u"label_actualtheme"_s};
    // Tested before the stars, so that a locked theme does not send the player to the shop. The
    // level itself is enough: level 6 opens a theme for level 6.
    if (DataStorage::dataClub()->v_career_level < theme.career_level)
        return {.nColor = GUIStatusBar::COLOR_STATUS_BAR_GREY,
                .sIcon = u"icons/lock_closed.swf"_s,
                .sLocaId = u"label_levelneeded"_s,
                .bShowsPrice = bIsPremium,
                .oReplace = Value::record({{u"level"_s, theme.career_level}})};
    // A theme that is owned costs nothing more, so its price is no hurdle even if the club has
    // fewer stars than that.
    if (DataStorage::dataAccount()->coins < theme.costs_stars && !theme.v_in_possession)
        return {.nColor = UtilsColor::COLOR_STADIUM_YELLOW,
                .sIcon = sInfo,
                .sLocaId = u"text_nostars_short"_s,
                .action = State::Shop,
                .bShowsPrice = bIsPremium};
    if (theme.v_in_possession)
        return {.nColor = UtilsColor::COLOR_STADIUM_BLUE,
                .sIcon = sInfo,
                .sLocaId = u"label_bought"_s,
                .action = State::Activate};
    // A theme without a price that the club has reached needs no purchase, so it gets the same
    // button as an owned one.
    if (theme.v_available && !bIsPremium)
        return {.nColor = UtilsColor::COLOR_STADIUM_BLUE,
                .sIcon = sInfo,
                .sLocaId = u"label_achieved"_s,
                .action = State::Activate};
    // There is no key here, so redraw() draws no strip and the button stands alone in the middle.
    return {.action = State::Buy, .bShowsPrice = bIsPremium};
}

void GUICoverFlowElementTheme::build()
{
    constexpr double TitleHeight = 32, PreviewSize = 32, Corner = 4;
    const double w = _width - 2 * Margin;
    make<GUI_KQ_Content>(getContent())->setSize(_width, _height);

    // Title and effect share the line above the picture. On a card 324 wide the title has 12 to
    // 162 and the effect, aligned right, 162 to 312.
    _txtTitle = makeText(getContent(), {Margin, 0, w / 2}, noteText().bold());
    _txtTitle->setTextFormat(StyleGUIText::STD_L);
    _txtTitle->move(Unset, GUIText::calcTextCenteredY(TitleHeight, StyleGUIText::STD_L));
    _txtEffect = makeText(getContent(), {std::round(Margin + w / 2), 0, w / 2}, noteText().right());
    _txtEffect->move(Unset, GUIText::calcTextCenteredY(TitleHeight, StyleGUIText::STD_S));

    _imgPreview = make<GUIImage>(getContent());
    // setData() loads the picture again after each change, and without a fade that does not show
    // as a new appearance.
    _imgPreview->styleGUIImage()->nTimeFadeIn = 0;
    _imgPreview->move(Margin, TitleHeight);
    _imgPreview->setSize(w, PictureHeight);
    const auto shMask = ShapePool::getShape(getContent());
    Pen(shMask).drawRoundRect(Margin, TitleHeight, w, PictureHeight, Rounding(Corner, Corner, Corner, Corner),
                              0x000000);
    _imgPreview->mask(shMask);
    _imgPreview->filters({DropShadowFilter{
        .distance = 2, .angle = 90, .alpha = 0.6, .blurX = 10, .blurY = 10, .quality = 2, .inner = true}});

    // Made after the picture, so that it lies above it, in the upper right corner.
    _btnPreview = make<GUI_KQ_Button>(getContent());
    _btnPreview->styleGUIButton()->styleGUIImage->tint(UtilsColor::COLOR_WHITE);
    setUpButton(*_btnPreview, {Margin + w - PreviewSize, TitleHeight, PreviewSize, PreviewSize}, {},
                {this, &GUICoverFlowElementTheme::onPreview});
    _btnPreview->addIcon(u"icons/search.swf"_s, GUI_Enum_Alignment::CENTER);

    _txtDescription = makeText(getContent(), {Margin, TitleHeight + PictureHeight + Margin, w}, noteText());

    // presentState() depends on the theme's row, on the club and on its stars, so the card listens
    // to news of each.
    NotificationSystem* news = NotificationSystem::getInstance();
    for (const Literal& sType : {GameNotificationEventArenaTheme::TYPE, GameNotificationEventClub::TYPE,
                                 GameNotificationEventClubResources::TYPE})
        news->addEventListener(sType, {this, &GUICoverFlowElementTheme::onNews});
    // A refusal counts as well: the button was disabled when the order went out, and only a new
    // drawing gives it back.
    for (const Literal& sType : {ArenaController::CALL_BUY_ARENA_THEME, ArenaController::CALL_REFUSED})
        ArenaController::getInstance()->addEventListener(sType, {this, &GUICoverFlowElementTheme::showNow});
}

void GUICoverFlowElementTheme::setData(const Value& oTheme)
{
    _theme = oTheme.toObject<Data_arena_theme>();
    _txtTitle->setLocaText(u"label_theme_"_s + _theme->name);
    if (_theme->reputation > 0)
        _txtEffect->setLocaText(u"label_reputation_value"_s, Value::record({{u"0"_s, _theme->reputation}}));
    // A theme named "desert" gives the key THEMES__ARENA_THEME_DESERT_PREVIEW. The path is null if
    // the table has no such key, and then no picture is loaded.
    const QString sPicture = AssetsArena.path(u"THEMES__ARENA_THEME_"_s + _theme->name.toUpper() + u"_PREVIEW"_s);
    if (!sPicture.isNull())
        _imgPreview->loadImage(sPicture);
    // A theme that the catalogue does not know yet goes without a text.
    guard([&] {
        _txtDescription->setLocaText(AssetDataManager::getInstance()->getData(u"theme_text_"_s + _theme->name).sLocaKey,
                                     Value::record({{u"reputation"_s, _theme->reputation}}));
    });
    redraw();
}

// The state

void GUICoverFlowElementTheme::redraw()
{
    // The old buttons go together with their container, so no listener of a former state stays
    // behind. On the first call there is nothing to remove.
    if (_contState)
        _contState->destroy();
    _contState = make<GUIElement>(getContent());
    const State state = presentState();
    // Remembered for onNews(), which compares it with the state that would be drawn now.
    _sShownState = state.sLocaId;
    _btnPreview->bIsVisible(!bIsCurrent(*_theme));
    if (!state.sLocaId.isNull())
        showState(state);
    // Shop is the state in which the stars do not suffice, so only there the price is drawn as one
    // that cannot be paid.
    if (state.bShowsPrice)
        showPrice(state.action != State::Shop);

    const double xButton = _width - StripMargin - Style::BUTTON_WIDTH();
    if (state.action == State::Activate) {
        const auto button = addButton<GUI_KQ_Button>(xButton, Style::BUTTON_WIDTH(), u"label_activate_caps"_s);
        button->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICoverFlowElementTheme::onActivate});
        // The card may be drawn anew while an order for some theme is still running. The button
        // then stays disabled until showNow() draws it again after the answer.
        if (isWaiting())
            button->disable();
    } else if (state.action == State::Shop) {
        addButton<GUIStarsButton>(xButton, Style::BUTTON_WIDTH(), u"label_goshop_caps"_s)
            ->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICoverFlowElementTheme::onShop});
    } else if (state.action == State::Buy) {
        constexpr double BuyWidth = 100;
        const auto button = addButton<GUISpendStarsButton>((_width - BuyWidth) / 2, BuyWidth, u"label_buy_caps"_s);
        // The function reads the row each time it is called, so the button gets the present price
        // and not the one from when it was drawn.
        button->sells([this] { return deal(); });
        // The button tells when its price has changed.
        button->addEventListener(ElementEvent::CHANGE_EVENT, {this, &GUICoverFlowElementTheme::showNow});
        button->addEventListener(DecisionEvent::EVENT, {this, &GUICoverFlowElementTheme::onBuy});
        if (isWaiting())
            button->disable();
    }
}

template <class Button>
Ref<Button> GUICoverFlowElementTheme::addButton(double x, double w, const QString& sLocaId)
{
    // Made inside _contState, so the next redraw() removes it. No listener is passed on, since
    // each caller adds its own.
    const auto button = make<Button>(_contState);
    button->styleGUIButtonBehavior()->nScalePressed = 1;
    setUpButton(*button, {x, _height - StripMargin - StripHeight, w, StripHeight}, sLocaId);
    return button;
}

void GUICoverFlowElementTheme::showState(const State& state)
{
    const bool bHasButton = state.action != State::None;
    const auto strip = make<GUIStatusBar>(_contState);
    strip->styleGUIStatusBar()->nColorIcon = UtilsColor::COLOR_WHITE;
    strip->styleGUIStatusBar()->styleGUITextLabel->nColor = UtilsColor::COLOR_WHITE;
    // The last corner is square only if a button follows the strip.
    strip->styleGUIContent()->rounding = Rounding(0, 0, Rounding::Unset, bHasButton ? 0 : Rounding::Unset);
    strip->move(StripMargin, _height - StripMargin - StripHeight);
    // On a card 324 wide with buttons of 90, the strip is 212 wide and ends at 220. The button
    // starts at 226, which leaves ButtonGap between them.
    strip->setSize(_width - 2 * StripMargin - (bHasButton ? Style::BUTTON_WIDTH() + ButtonGap : 0), StripHeight);
    strip->setBar(qint32(state.nColor), state.sIcon, GLocale::getLang(state.sLocaId, state.oReplace));
}

void GUICoverFlowElementTheme::showPrice(bool bCanPay)
{
    constexpr double Width = 150, Height = 26, StarSize = 17, Bottom = 40;
    // The box is centred between the end of the description and a line Bottom above the card's
    // edge, so the text must be set before. If the text ends at 240 on a card 340 high, the box
    // starts at 257 and has 17 free on both sides.
    const double yAbove = _txtDescription->y() + _txtDescription->textHeight();
    const auto box = make<GUI_KQ_Content>(_contState);
    box->setSize(Width, Height);
    box->move((_width - Width) / 2, (yAbove + _height - Bottom - Height) / 2, Rounded);
    const auto price = make<GUIPriceTag>(box->getContainer(), make<StyleGUIText>(), StarSize);
    const Rgb nColor = bCanPay ? GUIPriceTag::NORMAL : UtilsColor::COLOR_STADIUM_RED;
    price->setColors(nColor, nColor);
    if (bCanPay)
        price->setStarColor(UtilsColor::COLOR_GRAY_MIDDLE);
    price->setPrice({}, Conversion::number(double(_theme->costs_stars)));
    // Comes after setPrice(), since the width depends on the number shown.
    price->move((Width - price->width()) / 2, (Height - price->height()) / 2, Rounded);
}

// Returns the theme's present row, since each change brings a new one.
Ref<Data_arena_theme> GUICoverFlowElementTheme::themeNow() const
{
    const Ref<Data_arena_theme> now =
        DataStorage::dataVectArenaThemes()->getElementById<Data_arena_theme>(_theme->arena_theme_id);
    // If the store no longer has the theme, the card keeps the last row it knew, so the result is
    // not null once setData() has run.
    return now ? now : _theme;
}

Deal GUICoverFlowElementTheme::deal() const
{
    // Takes the store's row, as _theme may be older than the latest change.
    const Ref<Data_arena_theme> theme = themeNow();
    // Without a name there is nothing to buy.
    return {.sWhat = theme->v_in_possession ? QString() : u"theme %1"_s.arg(theme->arena_theme_id),
            .nStars = theme->costs_stars};
}

void GUICoverFlowElementTheme::onNews()
{
    // The rows are compared by identity, as a change brings a new one. The state can change
    // without that: with 100 more stars the same row goes from Shop to Buy, and only the key
    // differs. Other news is ignored, which saves loading the picture again.
    if (themeNow() != _theme || presentState().sLocaId != _sShownState)
        setData(themeNow());
}

// Shows the theme's new state, unless the server is still selling or setting a theme: then another answer follows.
void GUICoverFlowElementTheme::showNow()
{
    if (!isWaiting())
        setData(themeNow());
}

// What the player does

void GUICoverFlowElementTheme::onActivate(const ElementMouseEvent& event)
{
    constexpr bool Buy = true;
    // Disabled before the call, so that a second click sends no second order. showNow() draws a
    // new button when the answer or refusal has come.
    as<GUI_KQ_Button>(event.element())->disable();
    // The club has the theme already, so the call only activates it.
    ArenaController::getInstance()->buyArenaTheme(_theme->arena_theme_id, !Buy);
}

void GUICoverFlowElementTheme::onBuy(const DecisionEvent& event)
{
    constexpr bool Buy = true;
    // A no leaves the card as it is, since nothing was sent.
    if (event.bYes())
        ArenaController::getInstance()->buyArenaTheme(_theme->arena_theme_id, Buy);
}

void GUICoverFlowElementTheme::onShop() { ShopFront::current().show(ShopFront::STARS); }

// The card opens no window itself. It sends its row with the message, so the receiver need not
// look up the theme.
void GUICoverFlowElementTheme::onPreview() { _bus.dispatchMessage({StadiumMessage::PREVIEW_THEME, _theme}); }
