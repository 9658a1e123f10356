#include "look/controls/PanelRead.h"

#include "core/datas/DataVect.h"
#include "core/message/ScreenMessage.h"
#include "core/remoteservice/Refusal.h"
#include "core/ui/context/GUISimpleContextContainer.h"
#include "core/ui/text/MakeText.h"
#include "core/util/GLocale.h"
#include "look/controls/GUIDatagridContainer.h"
#include "look/controls/GUI_KQ_Button.h"
#include "look/controls/MakeButton.h"
#include "look/panels/GUI_KQ_Content.h"

void PanelRead::panel(GUIElement* panel)
{
    _panel = panel;
    // This object may have been made before the panel's screen: then it still holds the bus of another one.
    _bus = ScreenBus();
}

void PanelRead::start(const Request& request, const ResponseCallback& onResult, const ResponseCallback& onFailure,
                      const QString& sLoading)
{
    showLoading();
    const auto onAnswer = [=, this](const Ref<DataVect>& rows) {
        showContent();
        onResult(rows);
    };
    const auto onRefusal = [=, this](const Ref<DataVect>& reason) {
        showFailure([=, this] { start(request, onResult, onFailure, sLoading); }, reason);
        onFailure(reason);
    };
    // showFailure() shows the reason on the panel, so no popup tells it.
    _call.start(request(), {_panel.get(), onAnswer}, toldBy(_panel.get(), onRefusal), sLoading);
}

// In a bubble the note lies on the content: the bubble's own origin is at its peak.
Sprite* PanelRead::noteParent() const
{
    const auto* const bubble = as<GUISimpleContextContainer>(_panel.get());
    return bubble ? static_cast<Sprite*>(bubble->getContainer()) : _panel.get();
}

void PanelRead::showLoading()
{
    closeNote();
    _bIsLoading = true;
    _panel->startWaiting();
}

void PanelRead::showContent()
{
    closeNote();
    _bIsLoading = false;
    _panel->stopWaiting();
    _bHasContent = true;
}

void PanelRead::showEmpty(const QString& sLocaId)
{
    showContent();
    // The panel shows nothing, so a later note stands in its middle.
    _bHasContent = false;
    const double w = _panel->width(), h = _panel->height();
    const auto* const table = as<GUIDatagridContainer>(_panel.get());
    if (!table || table->dataGrid()->getNumOfRows() == 0) {
        _note = makePageText(noteParent(), w, h, sLocaId);
        return;
    }
    // The table is filled up with blank rows: the note has a background, so that their lines don't run through it.
    constexpr double Margin = 12;
    const double nNote = w / 2;
    const auto note = make<GUI_KQ_Content>(noteParent());
    note->setSize(nNote, 0);
    const auto look = greyText().wrapped().center();
    const auto text = makeText(note->getContainer(), {Margin, Margin, nNote - 2 * Margin}, look, sLocaId);
    note->resize(nNote, text->textHeight() + 2 * Margin);
    note->move((w - nNote) / 2, (h - note->height()) / 2, GUIElement::Rounded);
    _note = note;
}

void PanelRead::showFailure(const Again& again, const DataVect* reason)
{
    closeNote();
    _bIsLoading = false;
    _panel->stopWaiting();
    showNote(reason ? reasonOf(*reason) : GLocale::getLang(u"text_error_general"_s));
    _again = again;
    if (std::exchange(_bHearsOfArrival, true))
        return;
    for (const Literal& sArrival : ScreenMessage::ARRIVAL)
        _bus.addEventListener(sArrival, {_listener, [this] { tryAgain(); }});
}

void PanelRead::tryAgain()
{
    const Again again = _again;
    if (!again || !_panel)
        return;
    closeNote();
    again();
}

void PanelRead::showNote(const QString& sText)
{
    constexpr double Widest = 300, Margin = 10, Button = 130;
    const auto note = make<GUI_KQ_Content>(noteParent());
    const double w = std::min(Widest, _panel->width() - 2 * Margin);
    note->setSize(w, 0);
    const Ref<GUIText> text = makeText(note->getContainer(), {Margin, Margin, w - 2 * Margin}, noteText().center());
    text->setText(sText);
    const double yButton = text->textHeight() + 2 * Margin;
    note->resize(w, yButton + StyleGUI_KQ_Button::BUTTON_HEIGHT_THIN + Margin);
    const double nRoom = _panel->height() - note->height();
    note->move((_panel->width() - w) / 2, _bHasContent ? nRoom - Margin : nRoom / 2, GUIElement::Rounded);
    makeButton(note->getContainer(), {(w - Button) / 2, yButton, Button, StyleGUI_KQ_Button::BUTTON_HEIGHT_THIN},
               u"label_again_caps"_s, {_listener, [this] { tryAgain(); }}, u"tryAgain"_s);
    _note = note;
}

void PanelRead::closeNote()
{
    _again = {};
    if (const Ref<GUIElement> note = std::exchange(_note, nullptr))
        note->destroy();
}
