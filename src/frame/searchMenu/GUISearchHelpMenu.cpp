#include "frame/searchMenu/GUISearchHelpMenu.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/pools/ShapePool.h"
#include "core/pools/SpritePool.h"
#include "core/style/GameStyle.h"
#include "core/ui/Animate.h"
#include "core/ui/elements/EndWith.h"
#include "frame/searchMenu/GUIWindowClubSearch.h"
#include "frame/support/GUIWindowSupport.h"
#include "look/controls/MakeButton.h"

// The height of the empty band above the buttons, and the side of a button.
static constexpr double Band = GameStyle::BOT_BORDER_HEIGHT, Size = GameStyle::QUEUE_ELEMENT_SIZE, Radius = 4;

static double yOf(int nButton) { return Band + nButton * (Size + 1); }

void GUISearchHelpMenu::build()
{
    Pen(this).drawRoundRect(0, 0, _width, _height, Rounding(Radius, Radius, Radius, Radius),
                            UtilsColor::COLOR_QUEUE_BACKGROUND);
    addButton(SEARCH, u"search"_s);
    addButton(HELP, u"questions_answers"_s);
    _spLight = SpritePool::getSprite(this);
    // Taps are for the button below.
    _spLight->mouseEnabled(false);
    Pen(_spLight).drawRect(0, 0, Size, Size, {UtilsColor::COLOR_WHITE, 0.5});
    _spLight->name(u"menu_light"_s);
    _spLight->alpha(0);
    drawLines();
}

void GUISearchHelpMenu::addButton(Button which, const QString& sName)
{
    constexpr double Picture = 26;
    const auto button = make<GUIButton>(this);
    StyleGUIButton& style = *button->styleGUIButton();
    style.colorDescrBG = {0x757575, 1};
    style.rounding.setAll(0);
    style.nIconMargin = Size - Picture;
    // The two buttons touch each other, so a finger has to hit the one it means.
    style.nMobileHitareaExtra = 0;
    style.styleGUIImage->tint(UtilsColor::COLOR_WHITE);
    setUpButton(*button, {0, yOf(which), Size, Size}, {}, {this, [this, which] { onButton(which); }},
                u"menu_"_s + sName);
    button->addIcon(u"icons/%1.swf"_s.arg(sName), GUI_Enum_Alignment::CENTER);
}

void GUISearchHelpMenu::drawLines()
{
    Pen pen(ShapePool::getShape(this));
    pen.lineStyle({1, UtilsColor::COLOR_QUEUE_OUTLINE}, LineCaps::None, LineJoints::Miter, Pen::PixelHinting);
    pen.drawRoundRect(0, 0, _width, _height, Rounding(Radius, Radius, Radius, Radius));
    for (const double y : {Band, Band + Size + 0.5, Band + 2 * Size + 0.5})
        pen.drawLine(0, y, _width, y);
}

void GUISearchHelpMenu::onButton(Button button)
{
    constexpr double FadeSeconds = 0.2, SecondsToSee = 0.25;
    if (std::exchange(_tapped, button) != button) {
        _spLight->y(yOf(button));
        animateOrSet(_spLight, FadeSeconds, {TweenTo::alpha(1)});
    }
    delayedCall(SecondsToSee, {this, &GUISearchHelpMenu::openWindow});
}

// Opens the window of the button. It keeps all taps from what lies below, so there is never a second one.
void GUISearchHelpMenu::openWindow()
{
    const Ref<GUIElement> window =
        _tapped == SEARCH ? Ref<GUIElement>(make<GUIWindowClubSearch>()) : Ref<GUIElement>(make<GUIWindowSupport>());
    endWith(this, window);
    window->addEventListener(ElementEvent::CLOSE_EVENT, {this, &GUISearchHelpMenu::onClosed});
}

void GUISearchHelpMenu::onClosed()
{
    stopTweens(_spLight);
    _spLight->alpha(0);
}
