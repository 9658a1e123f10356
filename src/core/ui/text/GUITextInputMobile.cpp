#include "core/ui/text/GUITextInputMobile.h"

#include "core/drawing/Pen.h"
#include "core/events/ElementEvent.h"
#include "core/events/MobileTextEvent.h"
#include "core/ui/Controller.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/GUIText.h"
#include "core/ui/text/GUIWindowMobileInput.h"
#include "runtime/base/Error.h"
#include "runtime/display/Stage.h"
#include "runtime/input/Pointer.h"
#include "runtime/input/PointerEvent.h"
#include "runtime/window/Application.h"

namespace {

// Returns the layer for the input's window. Windows lie in a layer of their own, but an input may itself be in a higher
// one, such as that of the popups.
Sprite* layerAbove(Node* input)
{
    KQSprite* spWindows = Controller::spWindows();
    const Sprite* root = spWindows->parent();
    while (input && input->parent() != root)
        input = input->parent();
    return root->childIndex(input) > root->childIndex(spWindows) ? static_cast<Sprite*>(input) : spWindows;
}

// Returns the first input in a node; nullptr if there is none in which the player can type.
GUITextInputMobile* firstInput(Node* node)
{
    if (!node->visible())
        return nullptr;
    if (auto* input = as<GUITextInputMobile>(node))
        return input->bEnabled() ? input : nullptr;
    const auto* sprite = as<Sprite>(node);
    for (int i = 0; sprite && i < sprite->numChildren(); ++i) {
        if (GUITextInputMobile* input = firstInput(sprite->childAt(i)))
            return input;
    }
    return nullptr;
}

// Returns the input to which a node belongs; nullptr if there is none in which the player can type.
GUITextInputMobile* inputOf(Node* node)
{
    while (node && !as<GUIInputField>(node) && !as<GUITextInputMobile>(node))
        node = node->parent();
    return node ? firstInput(node) : nullptr;
}

// Returns the next input of the same window or view, in the order in which they were made; nullptr behind the last one.
GUITextInputMobile* inputBehind(const Node* node)
{
    const Sprite* root = Controller::spWindows()->parent();
    for (const Sprite* parent = node->parent(); parent && parent->parent() != root; parent = parent->parent()) {
        for (int i = parent->childIndex(node) + 1; i < parent->numChildren(); ++i) {
            if (GUITextInputMobile* input = firstInput(parent->childAt(i)))
                return input;
        }
        node = parent;
    }
    return nullptr;
}

} // namespace

void GUITextInputMobile::init()
{
    GUITextInputBase::init();
    _styleGUITextInputMobile = make<StyleGUITextInputMobile>();
}

void GUITextInputMobile::build()
{
    GUITextInputBase::build();
    // Draws an invisible area, so that an empty input can be tapped as well.
    Pen(getContent()).drawRect(0, 0, _width, _height, {0x000000, 0});
    getContent()->mouseEnabled(true);
    getContent()->addEventListener(PointerEvent::CLICK, {this, &GUITextInputMobile::onTap});
}

void GUITextInputMobile::onTap()
{
    if (bEnabled())
        setFocus();
}

void GUITextInputMobile::setFocus(int nBeginIndex, int nEndIndex)
{
    // Takes the focus, so that keys which are pressed once the window has closed are for this input.
    Stage::getInstance()->focus(this);
    if (!_window)
        openWindow();
    // Selects a suggestion, a number or a hidden password as a whole, so that what the player types takes its place.
    const StyleGUITextInput& style = *styleGUITextInput();
    const bool bIsHidden = style.bIsPassword && !style.bIsReadable;
    const bool bIsReplaced = nBeginIndex < 0 && (bIsSuggestion() || style.sRestrict == u"0-9" || bIsHidden);
    _window->setFocus(bIsReplaced ? 0 : nBeginIndex, bIsReplaced ? int(_window->sText().size()) : nEndIndex);
    dispatchEvent(Event(FOCUS_IN));
}

bool GUITextInputMobile::bIsTyping() const { return _window; }

void GUITextInputMobile::openWindow()
{
    constexpr double FromTop = 64;
    const bool bMultiline = styleGUITextInput()->styleGUIText->bIsMultiline;
    const auto window = make<GUIWindowMobileInput>(layerAbove(this));
    window->styleGUIWindowMobileInput()->styleGUIInputField->styleGUITextInput = styleGUITextInput();
    window->styleGUIWindowMobileInput()->styleGUITextInputMobile = _styleGUITextInputMobile;
    // In the input the text may break into more lines than in the window.
    window->styleGUIWindowMobileInput()->hasRoomFor = [style = styleGUITextInput(), w = width()](const QString& sText) {
        const QString sMostLines = u"x\n"_s.repeated(style->nMaxLines - 1) + u'x';
        return GUIText::calcTextHeight(sText, style->styleGUIText, w) <=
               GUIText::calcTextHeight(sMostLines, style->styleGUIText, w);
    };
    window->setSize(bMultiline ? 800 : 400, bMultiline ? 250 : 80);
    window->move(Unset, FromTop);
    for (const Literal& sEnd :
         {MobileTextEvent::CLOSE_EVENT, MobileTextEvent::COMPLETE_EVENT, MobileTextEvent::NEXT_EVENT})
        window->addEventListener(sEnd, {this, &GUITextInputMobile::onWindowEnd});
    window->setText(sText());
    window->setTitle(styleGUITextInput()->sMobileWindowTitle);
    _window = window;
    // Those who keep drafts of the text listen too, and must find the latest one.
    constexpr int BeforeOthers = 1;
    Application::getInstance()->addEventListener(Application::WRITE_DOWN, {this, &GUITextInputMobile::writeDown},
                                                 BeforeOthers);
}

void GUITextInputMobile::onWindowEnd(const MobileTextEvent& event)
{
    closeAndTakeOver(event.text());
    if (!bIsDestroyed())
        dispatchEvent(ElementEvent(ElementEvent::COMPLETE_EVENT, this));
    if (!bIsDestroyed() && event.type() == MobileTextEvent::COMPLETE_EVENT) {
        _bHasReturnClosedWindow = true;
        dispatchEvent(KeyEvent(KeyEvent::KEY_DOWN, Qt::Key_Return, u"\r"_s, {}));
        _bHasReturnClosedWindow = false;
    }
    if (!bIsDestroyed() && event.type() == MobileTextEvent::NEXT_EVENT) {
        if (const Ref<GUITextInputMobile> next = inputBehind(this))
            next->setFocus();
    }
    // A tap elsewhere only ends the typing. On another input it also begins there.
    const GUITextInputMobile* const touched = inputOf(Pointer::getInstance()->touched());
    if (touched && touched != this)
        Pointer::getInstance()->aimAgain();
}

void GUITextInputMobile::closeAndTakeOver(const QString& sTyped)
{
    // Closes the window first, for those who hear of the new text may open another one.
    _window->destroy();
    takeOver(sTyped);
}

void GUITextInputMobile::takeOver(const QString& sTyped)
{
    // The phone's keyboard puts a blank behind each word that it completes.
    const QString sChosen = styleGUITextInput()->bIsPassword ? sTyped : sTyped.trimmed();
    setText(sChosen);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}

// Takes over what is typed so far, in case the phone ends the client. The window stays for when the player comes back.
void GUITextInputMobile::writeDown()
{
    if (_window && _window->sText().trimmed() != sText().trimmed())
        takeOver(_window->sText());
}

void GUITextInputMobile::endTyping(const Sprite* within)
{
    const Ref<GUITextInputMobile> input = as<GUITextInputMobile>(Stage::getInstance()->focus());
    if (input && input->bIsTyping() && (!within || within->contains(input)))
        guard([&] { input->closeAndTakeOver(input->_window->sText()); });
}

void GUITextInputMobile::setAlignment(const QString& sAlign)
{
    GUITextInputBase::setAlignment(sAlign);
    if (_window)
        _window->setAlignment(sAlign);
}

void GUITextInputMobile::onDestroy()
{
    if (_window)
        _window->destroy();
}
