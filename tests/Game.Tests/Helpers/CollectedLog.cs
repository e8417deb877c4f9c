namespace Mirevale.Tests.Helpers;

/// <summary>Keeps what the shared library logs.</summary>
sealed class CollectedLog : ISharedLogger
{
    public readonly List<string> Infos = [];
    public readonly List<string> Errors = [];

    public void Info(object? msg) => Infos.Add($"{msg}");

    public void Error(object? msg) => Errors.Add($"{msg}");
}
