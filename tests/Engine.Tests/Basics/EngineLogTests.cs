namespace Engine.Tests;

public class EngineLogTests
{
    /// <summary>Terminals obey escape codes, e.g. to clear the screen or to fill the clipboard.</summary>
    [Fact]
    public void Messages_cannot_control_the_terminal()
    {
        TextWriter originalOutput = Console.Error;
        using var terminal = new StringWriter();
        Console.SetError(terminal);
        EngineLog.WriteToConsole(LogLevel.Info, "a\e]52;c;YQ==\a\r\n\tb\u009b2J");
        Console.SetError(originalOutput);
        Assert.Equal($"a]52;c;YQ==\n\tb2J{Environment.NewLine}", $"{terminal}");
    }
}
