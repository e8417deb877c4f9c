namespace Tolvar.Shared;

/// <summary>What the library and its records log through; the host brings it.</summary>
public interface ISharedLogger
{
    void Info(object? msg);

    void Error(object? msg);
}
