using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Logging out, Ctrl+C and a closed terminal end the program as its window's cross does, so that it saves. The same signal a second time ends it at once.</summary>
sealed class EndSignals : IDisposable
{
    readonly PosixSignalRegistration[] _registrations;
    volatile bool _hasCome;

    public EndSignals() => _registrations = [Catch(PosixSignal.SIGTERM), Catch(PosixSignal.SIGINT), Catch(PosixSignal.SIGHUP)];

    public bool HasCome => _hasCome;

    public void Dispose() => Array.ForEach(_registrations, static registration => registration.Dispose());

    PosixSignalRegistration Catch(PosixSignal signal)
    {
        int count = 0;
        return PosixSignalRegistration.Create(signal, context =>
        {
            context.Cancel = Interlocked.Increment(ref count) == 1;
            _hasCome = true;
        });
    }
}
