using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Logging out, Ctrl+C and a closed terminal end the program as its window's cross does, so that it saves. The same signal a second time ends it at once.</summary>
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
