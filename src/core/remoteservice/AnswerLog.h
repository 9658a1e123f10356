#pragma once

class RPCRequest;
class Value;

// Tells the log why the gateway has refused a call, or what is wrong with the form of its answer. An order that can be
// done only once leaves something behind, which the answer brings.
void logAnswer(const RPCRequest& request, const Value& answer, bool isOrder);
