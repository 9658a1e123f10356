#pragma once

#include <memory>

class QString;
class QWidget;

// The keyboard of a phone. It holds back the word that is being typed, to complete or correct it, and gives it to the
// field only once the word has ended, the focus goes elsewhere or the client asks for it.
class PhoneKeyboard {
public:
    PhoneKeyboard();
    ~PhoneKeyboard();

    // Types a character into the field. Those that are no letters come as keys, by their Qt::Key.
    void type(QWidget* field, int key, const QString& character);

private:
    struct Context;
    std::unique_ptr<Context> _context;
};
