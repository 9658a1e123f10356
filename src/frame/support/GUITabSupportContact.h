#pragma once

#include "core/ui/elements/GUIElement.h"
#include "runtime/net/HttpTransfer.h"
#include "runtime/value/Value.h"

class GUIComboBox;
class GUIContextLoadingFeedback;
class GUIImage;
class GUIInputField;
class GUIText;
class GUIUserInputField;
class GUI_KQ_Button;
struct ChosenFile;

// A letter to the support: what it is about, a message, and perhaps a picture. A question about a payment names that
// payment.
class GUITabSupportContact : public GUIElement {
public:
    using GUIElement::GUIElement;

protected:
    void build() override;

private:
    struct Choice {
        Ref<GUIText> caption;
        Ref<GUIComboBox> list;
    };

    void buildChoices();
    Choice makeChoice(double y, const QString& sCaption, const QStringList& options);
    void buildFields();
    void buildButtons();
    Ref<GUIUserInputField> makeField(double x, double w);

    // Updates the lists, the fields and the buttons by what is chosen and typed, and keeps that as a draft.
    void update();
    // Returns what the letter is about, and who writes: all of the form but its message and its picture.
    Value topic() const;
    // Fills the form with a topic(); without one, all is open again.
    void showTopic(const Value& topic);
    // Returns what the letter still lacks; a null string for a whole one.
    QString sMissing() const;
    // Returns the whole letter but its picture, under the names that the support expects.
    Value fields() const;
    void onSend();
    void onSent();
    void onFailed();
    void updateButtons();
    void onAttach();
    void onFile(const ChosenFile& file);
    // Puts a file into the letter, in place of the last one. A file without a name only takes the last one away.
    void attach(const HttpBody::File& file);
    void showAttachment();

    // What the letter is about. For a question about a payment the second list says which question it is, and the third
    // one how the player has paid.
    Choice _type;
    Choice _subject;
    Choice _provider;
    Ref<GUIUserInputField> _inputMail;
    // The subject in the player's own words. It stands where the list of payment providers can be.
    Ref<GUIUserInputField> _inputSubject;
    // The number by which the support can find the payment.
    Ref<GUIUserInputField> _inputReference;
    Ref<GUIInputField> _inputMessage;
    Ref<GUI_KQ_Button> _btnSend;
    Ref<GUI_KQ_Button> _btnAttach;
    Ref<GUIImage> _imgNote;
    Ref<GUIText> _txtFile;
    Ref<GUIContextLoadingFeedback> _feedback;
    // The topic() of an empty form, and the address that it offers.
    Value _oNoTopic;
    QString _sOfferedMail;
    // The picture that goes with the letter. Without a name there is none.
    HttpBody::File _file;
    // Whether the letter was sent or is on its way, and the form has not been changed since. After a change it can go
    // out again, so that the player can correct a wrong address.
    bool _bIsSent = false;
};
