namespace Tolvar.Shared;

/// <summary>Receives this library's log messages. Implemented by the game and the server.</summary>
public interface ISharedLogger
{
    void Info(object? msg);

    void Error(object? msg);
}
