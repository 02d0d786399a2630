#pragma once

namespace wabo::kaz2
{

/// Whether processing goes on after a code: success, check errors and hints do not stop it.
bool isContinuable(int code);

/// The code of a sequence after one more step. Hints give way to check errors, both to failures; the first failure
/// stays.
int combineResultCodes(int running, int next);

} // namespace wabo::kaz2
