namespace Mirevale.Tests.Helpers;

/// <summary>Records everything the shared library logs.</summary>
sealed class RecordingLogger : ISharedLogger
{
    public readonly List<string> Infos = [];
    public readonly List<string> Errors = [];

    public void Info(object? msg) => Infos.Add($"{msg}");

    public void Error(object? msg) => Errors.Add($"{msg}");
}
