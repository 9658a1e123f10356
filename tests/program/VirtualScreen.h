#pragma once

#include <QImage>
#include <QProcess>

struct xcb_connection_t;

// An X server that shows on no monitor, and what a player does in front of it.
class VirtualScreen {
public:
    VirtualScreen();
    ~VirtualScreen();

    bool isUp() const { return _connection; }

    // Starts a program on this screen, in its own environment or else in this one.
    void run(QProcess& program, const QString& file, const QStringList& arguments) const;

    QImage picture() const;
    void tap(const QPoint& place) const;
    void type(const QString& text) const;
    // Sends the keys to the program's window, as after a tap on it. lookAway() sends them to none, as when the player
    // looks at something else.
    void lookAtProgram() const;
    void lookAway() const;
    // Resizes the window as by its edge.
    void resizeWindow(const QSize& size) const;
    // Closes the window as by its close button.
    void closeWindow() const;

private:
    // Sends the keys to a window.
    void focus(quint32 window) const;
    quint32 atom(const char* name) const;
    // Returns the program's window that lies in front, since programs also have some that nobody sees; the root while
    // none is seen.
    quint32 frontWindow() const;

    QProcess _server;
    QString _display;
    xcb_connection_t* _connection = nullptr;
    quint32 _root = 0;
};
