#pragma once

#include "gamehost/HttpServer.h"

// Returns the ad server's answer to a call that asks for a banner; both are XML-RPC. The pictures lie among the media,
// under "ads/images/".
HttpReply bannerFor(const QByteArray& call);
