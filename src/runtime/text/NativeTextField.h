#pragma once

#include "runtime/base/Event.h"
#include "runtime/text/AllowedCharacters.h"
#include "runtime/text/TextFormat.h"

#include <QRectF>

#include <functional>

class Node;
class QWidget;

// The device's own text field, with its caret, selection and soft keyboard. It lies above the whole display tree, over
// a part of a node, and typing in it sends no key events into the tree. Its events tell that the player is done. They
// don't carry what was typed: ask for text(). The field stays until its owner calls destroy().
class NativeTextField : public EventDispatcher {
public:
    // The player pressed the return key in a field with one line.
    static constexpr Literal COMPLETE = u"completeTextEvent";
    // The player pressed the Tab key.
    static constexpr Literal NEXT = u"nextTextEvent";
    // The player left the field: by the back key, Escape, a press beside it, or by dismissing the keyboard. Or something
    // has come above the place of the field.
    static constexpr Literal CLOSE = u"closeTextEvent";
    // Letters were typed that are not allowed here. They are gone from the text; refusedLetters() names them.
    static constexpr Literal REFUSE = u"refuseTextEvent";

    // Sets the widget that shows the stage, which may be a window. Without one a field works but is not seen.
    static void setHost(QWidget* host);

    enum class Lines : quint8 { One, Several };
    explicit NativeTextField(Lines lines = Lines::One);
    ~NativeTextField() override;
    // Takes the field away, without an event.
    void destroy();

    // Returns all that is typed, with the word that the phone's keyboard still holds back.
    QString text() const;
    // Sets the text. It is not cut to the limits, and no event tells of it.
    void text(const QString& text);

    // Makes the text a password, which is hidden unless it is `readable`. The keyboard learns and suggests nothing.
    void password(bool readable = false);
    // Limits what may be typed; 0 is no limit. Characters are counted as a reader sees them.
    void maxCharacters(int count) { _maxCharacters = count; }
    void maxLines(int count) { _maxLines = count; }
    // Sets a function that tells whether the owner has room to show a text. The field can't tell that itself, since the
    // owner may break the lines elsewhere.
    void roomCheck(const std::function<bool(const QString& text)>& hasRoomFor) { _hasRoomFor = hasRoomFor; }
    // Allows only these characters, in the way AllowedCharacters writes them. After several calls only what all
    // patterns allow can be typed. "0-9" brings up the number keyboard.
    void allow(const QString& pattern);
    // Returns which letters were refused when the player typed last, for a listener of REFUSE.
    const QStringList& refusedLetters() const { return _refused; }

    // Chooses the keyboard: "default", "number", "phone", "email" or "url".
    void keyboard(const QString& kind);
    // Chooses the return key: "default", "done", "go", "next", "search" or "send".
    void returnKey(const QString& label);
    // Aligns the text "left", "center" or "right".
    void alignment(const QString& alignment);
    // Sets the look of the text. Its size is in the units of the node that the field lies on.
    void format(const TextFormat& format);

    // Shows the field over a part of the node. It follows the stage when that is resized.
    void viewport(const Node* node, const QRectF& area);
    // Brings up the keyboard and selects from begin to end; without them the caret goes to the end of the text.
    void focus(int begin = -1, int end = -1);

private:
    class Editor;

    void place();
    void placeSoon();
    void onPressBeside();
    void onFrame();
    bool isCovered() const;
    void onTyped();
    // Returns what is allowed of a text that was just typed or pasted beside the rest.
    QString allowedPart(QString typed, const QString& rest);
    bool hasRoomFor(const QString& text) const;
    // Cuts the typed text until there is room for it between the texts before and behind it.
    void shorten(QString& typed, const QString& before, const QString& behind) const;

    Editor* _editor;
    Lines _lines;
    // The text as it was before the player typed last.
    QString _formerText;
    std::vector<AllowedCharacters> _allowed;
    QStringList _refused;
    int _maxCharacters = 0;
    int _maxLines = 0;
    std::function<bool(const QString&)> _hasRoomFor;
    TextFormat _format;
    Weak<const Node> _node;
    QRectF _area;
};
