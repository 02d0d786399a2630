#pragma once

namespace wabo::plugin2::iface
{

enum ProgressEvent : int
{
    PROGRESS_LESEN = 10,
    PROGRESS_SCHREIBEN = 20,
    PROGRESS_VERARBEITEN = 30,
};

/// Hears how far a loop over the data blocks is; the caller of the factory deletes it.
class IProgressListener
{
public:
    static constexpr int FACTORY_ID = 4;

    virtual ~IProgressListener() = default;

    /// current counts from 0; the last call has current == total, unless reading or writing fails before.
    virtual void report(int event, int current, int total) = 0;
};

} // namespace wabo::plugin2::iface
