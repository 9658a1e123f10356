#include "program/VirtualScreen.h"

#include <xcb/xcb.h>
#include <cstdlib>
#include <cstring>

namespace {

template <class T>
std::unique_ptr<T, decltype(&std::free)> owned(T* reply)
{
    return {reply, &std::free};
}

} // namespace

VirtualScreen::VirtualScreen()
{
    // The server picks a free display, and writes its number to the standard output ("-displayfd 1"). The screen is
    // white ("-wr"), so that a black window can be told from none.
    _server.start(u"Xvfb"_s, {u"-displayfd"_s, u"1"_s, u"-screen"_s, u"0"_s, u"1280x800x24"_s, u"-wr"_s, u"-nolisten"_s,
                              u"tcp"_s});
    while (!_server.canReadLine() && _server.waitForReadyRead(20000)) {}
    _display = u':' + QString::fromLatin1(_server.readLine().trimmed());
    _connection = xcb_connect(qPrintable(_display), nullptr);
    if (xcb_connection_has_error(_connection)) {
        xcb_disconnect(std::exchange(_connection, nullptr));
        return;
    }
    _root = xcb_setup_roots_iterator(xcb_get_setup(_connection)).data->root;
}

VirtualScreen::~VirtualScreen()
{
    if (_connection)
        xcb_disconnect(_connection);
    _server.terminate();
    _server.waitForFinished();
}

void VirtualScreen::run(QProcess& program, const QString& file, const QStringList& arguments) const
{
    QProcessEnvironment environment = program.processEnvironment();
    if (environment.isEmpty())
        environment = QProcessEnvironment::systemEnvironment();
    environment.insert(u"DISPLAY"_s, _display);
    environment.insert(u"QT_QPA_PLATFORM"_s, u"xcb"_s);
    program.setProcessEnvironment(environment);
    program.setProcessChannelMode(QProcess::MergedChannels);
    program.start(file, arguments);
}

QImage VirtualScreen::picture() const
{
    const auto size = owned(xcb_get_geometry_reply(_connection, xcb_get_geometry(_connection, _root), nullptr));
    const auto image = owned(xcb_get_image_reply(
        _connection, xcb_get_image(_connection, XCB_IMAGE_FORMAT_Z_PIXMAP, _root, 0, 0, size->width, size->height, ~0u),
        nullptr));
    return QImage(xcb_get_image_data(image.get()), size->width, size->height, QImage::Format_RGB32).copy();
}

void VirtualScreen::tap(const QPoint& place) const
{
    QProcess tool;
    run(tool, u"xdotool"_s,
        {u"mousemove"_s, QString::number(place.x()), QString::number(place.y()), u"click"_s, u"1"_s});
    tool.waitForFinished();
}

void VirtualScreen::type(const QString& text) const
{
    QProcess tool;
    run(tool, u"xdotool"_s, {u"type"_s, u"--delay"_s, u"20"_s, text});
    tool.waitForFinished();
}

void VirtualScreen::lookAtProgram() const { focus(frontWindow()); }
void VirtualScreen::lookAway() const { focus(_root); }

void VirtualScreen::focus(quint32 window) const
{
    xcb_set_input_focus(_connection, XCB_INPUT_FOCUS_PARENT, window, XCB_CURRENT_TIME);
    xcb_flush(_connection);
}

void VirtualScreen::resizeWindow(const QSize& size) const
{
    const quint32 values[] = {quint32(size.width()), quint32(size.height())};
    xcb_configure_window(_connection, frontWindow(), XCB_CONFIG_WINDOW_WIDTH | XCB_CONFIG_WINDOW_HEIGHT, values);
    xcb_flush(_connection);
}

quint32 VirtualScreen::frontWindow() const
{
    const auto tree = owned(xcb_query_tree_reply(_connection, xcb_query_tree(_connection, _root), nullptr));
    const xcb_window_t* windows = xcb_query_tree_children(tree.get());
    for (int i = xcb_query_tree_children_length(tree.get()) - 1; i >= 0; --i) {
        const auto cookie = xcb_get_window_attributes(_connection, windows[i]);
        const auto attributes = owned(xcb_get_window_attributes_reply(_connection, cookie, nullptr));
        if (attributes && attributes->map_state == XCB_MAP_STATE_VIEWABLE)
            return windows[i];
    }
    return _root;
}

void VirtualScreen::closeWindow() const
{
    const xcb_window_t window = frontWindow();
    xcb_client_message_event_t message{};
    message.response_type = XCB_CLIENT_MESSAGE;
    message.format = 32;
    message.window = window;
    message.type = atom("WM_PROTOCOLS");
    message.data.data32[0] = atom("WM_DELETE_WINDOW");
    xcb_send_event(_connection, false, window, XCB_EVENT_MASK_NO_EVENT, reinterpret_cast<char*>(&message));
    xcb_flush(_connection);
}

quint32 VirtualScreen::atom(const char* name) const
{
    const auto cookie = xcb_intern_atom(_connection, false, quint16(std::strlen(name)), name);
    return owned(xcb_intern_atom_reply(_connection, cookie, nullptr))->atom;
}
