/*
 * Shows a press release as a headline and an author line that unfold to its text, and swaps these
 * for two input fields during an edit. What is visible follows from _bIsOpen, _bToolsAllowed, and
 * whether the input fields exist and are visible. Each change of these ends in layOut(), directly
 * or through update(), and layOut() derives the height and the visible parts from them. The labels
 * take their texts through sHeader() and sBody(), which prefer the input fields to the record.
 */
#include "views/games/screens/league/GUICollapsableNewsContainer.h"

#include "core/events/ElementMouseEvent.h"
#include "core/ui/controls/GUIClickLayer.h"
#include "core/ui/controls/GUIInputField.h"
#include "core/ui/text/MakeText.h"
#include "core/util/Conversion.h"
#include "core/util/GLocale.h"
#include "core/util/HTML.h"
#include "game/records/DataNews.h"
#include "game/rules/Rules.h"
#include "look/controls/MakeButton.h"

// The heights of a closed release, of the author's buttons, and of the inputs for headline and text.
static constexpr double Closed = 48, Tool = 28, HeaderField = 28, BodyField = 120;
static constexpr double Margin = 10;

GUICollapsableNewsContainer::GUICollapsableNewsContainer(Sprite* spParent, const Ref<Data_v_press_release>& release,
                                                         bool bIsOwn)
    : GUI_KQ_Content(spParent),
      _release(release),
      _bIsOwn(bIsOwn)
{}

void GUICollapsableNewsContainer::init()
{
    GUI_KQ_Content::init();
    _height = Closed;
    styleGUI_KQ_Content()->colorGradDescrBG = {{0xF6F6F6}, {1}, {0}};
}

void GUICollapsableNewsContainer::build()
{
    GUI_KQ_Content::build();
    constexpr double HeaderY = 8, AuthorY = 27;
    constexpr bool Bold = true;
    const double w = _width - 2 * Margin;
    _txtHeader = buildText(HeaderY, w, Bold, 0x575757);
    _txtAuthor = buildText(AuthorY, w, !Bold, 0x8A8A8A);
    // The body begins where the closed part ends, so it lies below the click layer, which is only
    // as high as the closed release. A click on the open text therefore does not close it.
    _txtBody = buildText(Closed, w, !Bold, 0x676767);
    _txtBody->styleGUIText()->bIsMultiline = true;
    _txtBody->styleGUIText()->nLineSpacing = 4;
    const auto layer = make<GUIClickLayer>(getContainer());
    layer->setSize(_width, Closed);
    layer->addEventListener(ElementMouseEvent::CLICK_EVENT, {this, &GUICollapsableNewsContainer::onClick});
    // Releases of other types come from the game, and nobody edits them.
    if (_release->type == u"press_release" && _bIsOwn)
        buildTools();
    update();
}

Ref<GUIText> GUICollapsableNewsContainer::buildText(double y, double w, bool bBold, Rgb nColor)
{
    return makeText(getContainer(), {Margin, y, w},
                    colorText(nColor).size(bBold ? StyleGUIText::STD : StyleGUIText::STD_S).bold(bBold));
}

void GUICollapsableNewsContainer::buildTools()
{
    // Adds a button that ends at x, and returns where the one to the left of it ends.
    const auto addTool = [&](const QString& sName, const QString& sLabel, bool bRed, double x,
                             void (GUICollapsableNewsContainer::*onClick)()) {
        constexpr double Width = 90;
        // The y of 0 holds only until layOut() moves the button below the text.
        const auto button = makeButton(getContainer(), {x - Width, 0, Width, Tool}, sLabel, {this, onClick}, sName);
        button->bRedColored(bRed);
        _tools.append(button);
        return x - Width - Margin;
    };
    constexpr bool Red = true;
    // The row is built from the right. With a width of 600 the delete button spans 500 to 590,
    // addTool() returns 490, and the edit button spans 400 to 490.
    const double x = addTool(u"deleteRelease"_s, u"label_delete_caps"_s, Red, _width - Margin,
                             &GUICollapsableNewsContainer::onDelete);
    addTool(u"editRelease"_s, u"label_change_caps"_s, !Red, x, &GUICollapsableNewsContainer::onEdit);
}

void GUICollapsableNewsContainer::update()
{
    _txtHeader->setText(sHeader());
    // The fit depends on the text, so it must follow setText().
    _txtHeader->fitTextSize(StyleGUIText::getTextSize(StyleGUIText::STD));
    // A stamp of 0 means that the release was never edited. Otherwise the time of the edit takes
    // the place of the first date.
    const bool bEdited = _release->stamp_edited != 0;
    const QString sDate = Conversion::stampToDateTimeString(bEdited ? _release->stamp_edited : _release->stamp);
    const QString& sClub = _release->v_club_name;
    const Value names = Value::record({{u"0"_s, sClub}, {u"1"_s, sDate}});
    // Without a club name the date stands alone, even after an edit. The label for edited releases
    // needs both the club and the date.
    _txtAuthor->setText(sClub.isEmpty() ? sDate
                        : bEdited       ? GLocale::getLang(u"label_edited"_s, names)
                                        : literal(sClub) + u", "_s + sDate);
    _txtBody->setText(sBody());
    layOut();
}

void GUICollapsableNewsContainer::layOut()
{
    // While the inputs are hidden during an edit, the body shows even if the release is closed, so
    // that the typed text stays in view.
    const bool bInputs = bShowsInputs(), bShowsBody = !bInputs && (_bIsOpen || bIsEditing());
    const bool bShowsTools = _bIsOpen && !bIsEditing() && _bToolsAllowed && !_tools.isEmpty();
    _txtHeader->bIsVisible(!bInputs);
    _txtAuthor->bIsVisible(!bInputs);
    _txtBody->bIsVisible(bShowsBody);
    // The inputs need 3 * 10 + 28 + 120 = 178. An open text 60 high gives 48 + 60 + 20 = 128; the
    // buttons then begin at 128, and the whole becomes 128 + 28 + 10 = 166 high.
    double h = Closed;
    if (bInputs)
        h = 3 * Margin + HeaderField + BodyField;
    else if (bShowsBody)
        h += _txtBody->textHeight() + 2 * Margin;
    for (const Ref<GUIElement>& tool : _tools) {
        tool->bIsVisible(bShowsTools);
        tool->move(tool->x(), h);
    }
    resize(_width, bShowsTools ? h + Tool + Margin : h);
    // This is sent after every layout, even if the height is the same as before. A listener that
    // calls update() without a condition would come back here again and again.
    dispatchEvent(ElementEvent(ElementEvent::RESET_EVENT, this));
}

void GUICollapsableNewsContainer::open(bool bOpen)
{
    // Stores the new state and compares it with the old one. An unchanged state causes no layout
    // and no RESET_EVENT.
    if (std::exchange(_bIsOpen, bOpen) != bOpen)
        layOut();
}

void GUICollapsableNewsContainer::allowTools(bool bAllow)
{
    if (std::exchange(_bToolsAllowed, bAllow) != bAllow)
        layOut();
}

Ref<GUIInputField> GUICollapsableNewsContainer::buildInput(double y, double h, const QString& sText,
                                                           const QString& sLocaHint, int nMaxChars)
{
    Ref<GUIInputField> input = make<GUIInputField>(getContainer());
    StyleGUITextInput& style = *input->styleGUIInputField()->styleGUITextInput;
    style.nMaxChars = nMaxChars;
    // The height decides the kind of field: the text field with 120 takes several lines, the
    // headline field with 28 only one.
    style.styleGUIText->bIsMultiline = h > HeaderField;
    style.sMobileWindowTitle = GLocale::getLang(sLocaHint);
    input->setSize(_width - 2 * Margin, h);
    input->move(Margin, y);
    input->setHintText(style.sMobileWindowTitle);
    input->setText(sText);
    return input;
}

void GUICollapsableNewsContainer::startEdit()
{
    // A second call would put new fields in place of the old ones and lose what has been typed.
    if (bIsEditing())
        return;
    _inputHeader =
        buildInput(Margin, HeaderField, _release->header, u"label_headline"_s, Rules::MAX_CHARS_PRESS_RELEASE_HEADER);
    _inputBody = buildInput(2 * Margin + HeaderField, BodyField, _release->body, u"label_text"_s,
                            Rules::MAX_CHARS_PRESS_RELEASE_BODY);
    _inputHeader->name(u"releaseHeader"_s);
    _inputBody->name(u"releaseBody"_s);
    // The labels are hidden now, so their texts need no update yet. showInputs() and endEdit()
    // bring them up to date before they are seen again.
    layOut();
}

void GUICollapsableNewsContainer::setTexts(const QString& sHeader, const QString& sBody)
{
    _inputHeader->setText(sHeader);
    _inputBody->setText(sBody);
}

void GUICollapsableNewsContainer::showInputs(bool bShow)
{
    // Without an edit bShowsInputs() is false, so hiding does nothing then. Showing needs
    // startEdit() first, since the fields are used below.
    if (bShow == bShowsInputs())
        return;
    _inputHeader->bIsVisible(bShow);
    _inputBody->bIsVisible(bShow);
    // layOut() alone would not do: the labels must first take over what stands in the fields,
    // which still exist while hidden.
    update();
}

// The visibility of the headline field serves as the state for both fields, so the two must be
// switched together.
bool GUICollapsableNewsContainer::bShowsInputs() const { return bIsEditing() && _inputHeader->bIsVisible(); }

void GUICollapsableNewsContainer::endEdit()
{
    // Each member is emptied before its field is destroyed, so bIsEditing() and the text getters
    // no longer reach a dying field. update() then falls back to the record. Outside an edit only
    // the update remains.
    for (Ref<GUIInputField>* input : {&_inputHeader, &_inputBody})
        if (const Ref<GUIInputField> old = std::exchange(*input, nullptr))
            old->destroy();
    update();
}

QString GUICollapsableNewsContainer::sHeader() const { return _inputHeader ? _inputHeader->sText() : _release->header; }
QString GUICollapsableNewsContainer::sBody() const { return _inputBody ? _inputBody->sText() : _release->body; }

void GUICollapsableNewsContainer::onClick()
{
    // A click during an edit is ignored, so the release is as open or closed after the edit as it
    // was before.
    if (bIsEditing())
        return;
    // open() has already laid out the release and sent RESET_EVENT when CHANGE_EVENT goes out.
    open(!_bIsOpen);
    dispatchEvent(ElementEvent(ElementEvent::CHANGE_EVENT, this));
}
void GUICollapsableNewsContainer::onEdit() { dispatchEvent(ElementEvent(ElementEvent::UPDATE_EVENT, this)); }
void GUICollapsableNewsContainer::onDelete() { dispatchEvent(ElementEvent(ElementEvent::DESTROY_EVENT, this)); }
