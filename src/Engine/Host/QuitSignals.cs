using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Makes the program save and quit normally on logout, on Ctrl+C, or when its terminal is closed. If the same signal arrives again, the program ends
/// immediately.
/// </summary>
sealed class QuitSignals : IDisposable
{
    readonly PosixSignalRegistration[] _registrations;
    volatile bool _isRaised;

    public QuitSignals() => _registrations = [Register(PosixSignal.SIGTERM), Register(PosixSignal.SIGINT), Register(PosixSignal.SIGHUP)];

    public bool IsRaised => _isRaised;

    public void Dispose() => Array.ForEach(_registrations, static registration => registration.Dispose());

    PosixSignalRegistration Register(PosixSignal signal)
    {
        int count = 0;
        return PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = Interlocked.Increment(ref count) == 1;
            _isRaised = true;
        });
    }
}
