namespace Korvo.Core;

public interface ILog
{
    void Info(object? obj);

    void Error(object? obj);
}
