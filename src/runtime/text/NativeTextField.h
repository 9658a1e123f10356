#pragma once

#include "runtime/base/Event.h"
#include "runtime/text/TextFormat.h"

#include <QRectF>

class Node;
class QWidget;

// The device's own text field, with its caret, selection and soft keyboard. It lies above the whole display tree, over a part
// of a node. Typing in it sends no key events into the tree. What is typed stays out of every event: ask for text().
class NativeTextField : public EventDispatcher {
public:
    // The return key of a field with one line.
    static constexpr Literal COMPLETE = u"completeTextEvent";
    // The back key, Escape, a dismissed keyboard or a press beside the field.
    static constexpr Literal CLOSE = u"closeTextEvent";

    // The widget that shows the stage, pixel by pixel. Without one the field works but is not seen.
    static void setHost(QWidget* host);

    enum class Lines : quint8 { One, Several };
    explicit NativeTextField(Lines lines = Lines::One);
    ~NativeTextField() override;

    QString text() const;
    // Neither cut to the limits nor reported.
    void text(const QString& text);

    // Hidden as it is typed. The keyboard learns and suggests nothing, also while `shown` makes it readable.
    void password(bool shown = false);
    // What may be typed; 0 is no limit.
    void maxCharacters(int count);
    void maxLines(int count);
    // Characters and ranges, such as "A-Za-z0-9". After a caret they are forbidden instead; a backslash takes away the meaning
    // of "^", "-" and "\". When called several times, all patterns must allow a character. "0-9" brings up a number keyboard.
    void allow(const QString& pattern);

    // In the units of the node that the field lies on.
    void format(const TextFormat& format);
    // "left", "center" or "right".
    void alignment(const QString& alignment);
    // "default", "number", "phone", "email" or "url".
    void keyboard(const QString& kind);
    // "default", "done", "go", "next", "search" or "send".
    void returnKey(const QString& label);

    // Shows the field over that part of the node and follows the stage when it is resized.
    void viewport(const Node* node, const QRectF& area);
    // Brings up the keyboard; the selection is the caret's place when both ends are one, and the text's end when not given.
    void focus(int begin = -1, int end = -1);
    // Takes the field away, without a report.
    void destroy();

private:
    class Editor;

    std::unique_ptr<Editor> _editor;
};
