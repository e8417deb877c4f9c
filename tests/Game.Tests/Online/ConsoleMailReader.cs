using System.Text.RegularExpressions;

namespace Mirevale.Tests.Online;

/// <summary>Reads sign-in codes from the console, where the server prints e-mails it can't send.</summary>
sealed partial class ConsoleMailReader : IDisposable
{
    readonly TextWriter _originalOutput = Console.Out;
    readonly StringWriter _mails = new();

    public ConsoleMailReader() => Console.SetOut(TextWriter.Synchronized(_mails));

    public string LastCode => CodePattern.Matches($"{_mails}")[^1].Groups[1].Value;

    public void Dispose() => Console.SetOut(_originalOutput);

    [GeneratedRegex(": ([A-Z0-9]{6}) ")]
    private static partial Regex CodePattern { get; }
}
