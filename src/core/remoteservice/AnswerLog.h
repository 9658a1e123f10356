#pragma once

class RPCRequest;
class Value;

// Tells the log why the gateway has refused a call, or what is wrong with the form of its answer. An order leaves
// something behind, so its answer must bring rows or news.
void logAnswer(const RPCRequest& request, const Value& answer, bool isOrder);
