namespace Tolvar.Shared;

/// <summary>Receives the log messages of this library. Implemented by the game and the server.</summary>
public interface ISharedLogger
{
    void Info(object? msg);

    void Error(object? msg);
}
