using System.Text.RegularExpressions;

namespace Mirevale.Tests.Online;

/// <summary>Reads the letters that a server without mail shows in its window.</summary>
sealed partial class Letterbox : IDisposable
{
    readonly TextWriter _window = Console.Out;
    readonly StringWriter _letters = new();

    public Letterbox() => Console.SetOut(TextWriter.Synchronized(_letters));

    public string LastCode => Codes.Matches($"{_letters}")[^1].Groups[1].Value;

    public void Dispose() => Console.SetOut(_window);

    [GeneratedRegex(": ([A-Z0-9]{6}) ")]
    private static partial Regex Codes { get; }
}
