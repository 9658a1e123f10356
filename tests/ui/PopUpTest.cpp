#include "core/config/Config.h"
#include "core/events/DecisionEvent.h"
#include "core/manager/PopupManager.h"
#include "core/ui/Controller.h"
#include "core/ui/controls/GUIButton.h"
#include "core/ui/controls/GUIWindowCloseButton.h"
#include "core/ui/text/GUIText.h"
#include "ui/Gallery.h"

#include <gtest/gtest.h>

namespace {

const QString Question = u"Do you really want to dismiss Tom Miller? His contract ends at once."_s;

struct Owner : Object {
    void onDecision(const DecisionEvent& event)
    {
        aEvents += event.bYes() ? u"yes"_s : u"no"_s;
        if (bClosesAgain)
            as<GUIPopUp>(event.element())->close();
    }
    void onClose(const ElementEvent& event) { aEvents += event.type(); }

    QStringList aEvents;
    // Whether the owner closes the popup once more when it has answered.
    bool bClosesAgain = false;
};

class PopUpTest : public testing::Test {
protected:
    // Ends the popup by the function. Returns what the owner has heard.
    QStringList answer(GUIPopUp* popup, const std::function<void(GUIPopUp*)>& end)
    {
        popup->addEventListener(DecisionEvent::EVENT, {owner.get(), &Owner::onDecision});
        popup->addEventListener(ElementEvent::CLOSE_EVENT, {owner.get(), &Owner::onClose});
        end(popup);
        EXPECT_EQ(Controller::spPopup()->numChildren(), 0);
        return std::exchange(owner->aEvents, {});
    }

    Gallery gallery;
    Ref<Owner> owner = make<Owner>();
};

} // namespace

TEST_F(PopUpTest, AnswersOnce)
{
    const QStringList aYes = {u"yes"_s, u"closeEvent"_s}, aNo = {u"no"_s, u"closeEvent"_s};
    for (const bool bClosesAgain : {false, true}) {
        owner->bClosesAgain = bClosesAgain;
        const auto ask = [&](const std::function<void(GUIPopUp*)>& end) {
            return answer(PopupManager::showDecisionPopup(Question), end);
        };
        EXPECT_EQ(ask([&](GUIPopUp* popup) { gallery.driver.tap(popup->btnYes()); }), aYes);
        EXPECT_EQ(ask([&](GUIPopUp* popup) { gallery.driver.tap(popup->btnNo()); }), aNo);
        EXPECT_EQ(ask([&](GUIPopUp* popup) { gallery.driver.tap(popup->btnClose()); }), aNo);
        EXPECT_EQ(ask([&](GUIPopUp* popup) { popup->close(); }), aNo);
        EXPECT_EQ(ask([&](GUIPopUp* popup) { popup->destroy(); }), (QStringList{u"closeEvent"_s}));
    }
    // The only button of a message counts as a "no".
    EXPECT_EQ(
        answer(PopupManager::showMessagePopup(Question), [&](GUIPopUp* popup) { gallery.driver.tap(popup->btnNo()); }),
        aNo);
}

TEST_F(PopUpTest, IsAsHighAsItsMessage)
{
    const auto popup = PopupManager::showDecisionPopup(u"Sure?"_s);
    // The height of a popup without its message.
    const double nBaseHeight = 162;
    // Its two buttons are 140 wide, with 13 pixels beside them and 10 between them.
    EXPECT_EQ(popup->width(), 316);
    const double nOneLine = popup->height() - nBaseHeight;
    EXPECT_GT(nOneLine, 8);
    EXPECT_LT(nOneLine, 20);
    EXPECT_EQ(popup->btnYes()->x(), 13);
    EXPECT_EQ(popup->btnNo()->x(), 163);
    EXPECT_EQ(popup->btnYes()->y(), popup->btnNo()->y());
    EXPECT_EQ(popup->y(), std::floor((768 - popup->height()) / 2 + 0.5));

    popup->setMessage(QString(u"Sure? "_s).repeated(900));
    // A long message scrolls: 100 pixels of the stage stay free.
    EXPECT_EQ(popup->height(), 668);
    popup->setMessage(u"Sure?"_s);
    EXPECT_EQ(popup->height(), nBaseHeight + nOneLine);
    EXPECT_NEAR(gallery.driver.placeOf(u"Sure?"_s).x(), popup->localToGlobal({popup->width() / 2, 0}).x(), 1)
        << "no room is left for a scroll bar that isn't there";

    const auto wide = make<GUIPopUpMessage>();
    wide->setMessage(Question, GUI_Enum_Alignment::LEFT, 500);
    EXPECT_EQ(wide->width(), 500);
}

TEST_F(PopUpTest, ShowsTechnicalErrorsOnlyWhenToldTo)
{
    Config::init(u"localhost"_s, u""_s);
    EXPECT_EQ(PopupManager::showErrorPopup(u"No row"_s), nullptr);
    constexpr bool ForEveryPlayer = true;
    EXPECT_TRUE(PopupManager::showErrorPopup(u"No row"_s, {}, ForEveryPlayer));
    Config::initParams({.DISPLAY_ERRORS = true});
    EXPECT_TRUE(PopupManager::showErrorPopup(u"No row"_s));
}

// While the editing is on, which is for developers, a tap on a text opens an editor for it.
TEST_F(PopUpTest, TextsAreEditedInPlace)
{
    Style::TEXT_DIRECTION(u"ltr"_s);
    Config::TEXT_EDITING_ON(true);
    const auto text = make<GUIText>(gallery.root);
    text->setSize(200, 20);
    text->setText(u"Next match"_s);
    // The editor is 352 x 300. It stands 12 pixels left of the text and above it, or where there is no room, right of
    // it and below.
    const struct {
        QPointF text;
        QPointF editor;
        bool bKeep;
    } cases[] = {{{500, 400}, {136, 88}, false}, {{100, 100}, {312, 132}, true}};
    for (const auto& [textPlace, editorPlace, bKeep] : cases) {
        text->move(textPlace.x(), textPlace.y());
        gallery.driver.tap(text->localToGlobal({5, 5}));
        const Ref<GUIPopUp> popup = as<GUIPopUp>(Controller::spPopup()->childAt(0));
        ASSERT_TRUE(popup);
        EXPECT_EQ(popup->getPosition(), editorPlace);
        gallery.driver.type(u"Your next match"_s);
        // A tap on the veil ends the typing.
        gallery.driver.tap(QPointF(1000, 700));
        EXPECT_EQ(text->sText(), u"Your next match"_s);
        gallery.driver.shot(u"text editor"_s);
        gallery.driver.tap(bKeep ? popup->btnYes() : popup->btnNo());
        EXPECT_EQ(text->sText(), bKeep ? u"Your next match"_s : u"Next match"_s);
        // The editing is off only while the editor is open.
        EXPECT_TRUE(Config::TEXT_EDITING_ON());
    }
    text->setText(u""_s);
    gallery.driver.tap(text->localToGlobal({5, 5}));
    EXPECT_EQ(Controller::spPopup()->numChildren(), 0) << "an empty text has nothing to edit";
    Config::TEXT_EDITING_ON(false);
}

TEST_F(PopUpTest, Pictures)
{
    const auto style = make<StyleGUIPopUp>();
    style->bYesButtonRed = true;
    style->sButtonPosLabelText = u"DISMISS"_s;
    style->styleGUIWindow->bIsModal = false;
    PopupManager::showDecisionPopup(Question, u"Dismiss"_s, GUI_Enum_Alignment::CENTER, style)->move(40, 40);
    const auto message = make<GUIPopUpMessage>();
    message->styleGUIPopUp()->styleGUIWindow->bIsModal = false;
    message->setMessage(u"<b>Congratulations!</b>\n"_s + QString(u"Your club has won the cup. "_s).repeated(90));
    message->setTitle(u"Cup"_s);
    message->move(440, 50);
    gallery.driver.wait(1);
    gallery.driver.shot(u"popups"_s);
}
