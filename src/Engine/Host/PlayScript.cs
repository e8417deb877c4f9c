using System.Globalization;
using System.Numerics;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>A script that plays the game, with one command per line. Stops at the first command that fails.</summary>
sealed partial class PlayScript(string file, string[] lines)
{
    /// <summary>The maximum time for a command, in seconds on the script's clock, which runs as fast as the machine can.</summary>
    const double MaxCommandSeconds = 24 * 3600;

    readonly string _name = Path.GetFileNameWithoutExtension(file);

    Play _play = null!;
    string? _scene;
    bool _isOpen;

    /// <summary>Returns the script requested on the command line, if any.</summary>
    public static PlayScript? FromOptions(StartOptions options)
    {
        if (options is { ScriptPath: null, ScreenshotPath: null })
            return null;
        if (options.ScriptPath is { } missing && !File.Exists(missing))
            throw App.ExitWithMessage($"There is no script {missing}.");
        string[] lines = options.ScriptPath is { } file ? File.ReadAllLines(file) : [];
        return new(options.ScriptPath ?? "shot", options.ScreenshotPath is { } imagePath ? [.. lines, $"shot \"{imagePath}\""] : lines) { _scene = options.Scene };
    }

    /// <summary>Runs a script in a game that is already running.</summary>
    public static void RunNested(Play play, string file)
    {
        string[] lines = File.ReadAllLines(file);
        var script = new PlayScript(file, lines) { _play = play, _isOpen = true };
        for (int i = 0; i < lines.Length; i++)
            try
            {
                script.Do(lines[i]);
            }
            catch (Exception e)
            {
                throw new PlayFailedException(script.DescribeFailure(i, e));
            }
    }

    /// <summary>Runs the script and returns the program's exit code.</summary>
    public int Run(Play play)
    {
        _play = play;
        using Play _ = play;
        for (int i = 0; i < lines.Length; i++)
            try
            {
                Do(lines[i]);
                if (_isOpen && App.ExitCode is { } code)
                {
                    Loop.FinishBeforeQuit();
                    return code;
                }
            }
            catch (Exception e)
            {
                string imagePath = Path.GetFullPath($"{_name}-line{i + 1}.png");
                Console.Error.WriteLine($"{DescribeFailure(i, e)}\nPicture: {imagePath}");
                play.Shot(imagePath);
                return 1;
            }
        return 0;
    }

    /// <summary>Describes why a line has failed. Leaves out the stack trace if the mistake is in the script.</summary>
    string DescribeFailure(int line, Exception e) =>
        $"{_name}, line {line + 1}: {lines[line].Trim()}\n{(e is PlayFailedException or FormatException or IOException ? e.Message : e)}";

    void Do(string line)
    {
        Do([.. Words().Matches(line).Select(static word => word.Value).Where(static word => word[0] != '#').Select(static word => word.Trim('"'))]);
        _play.CheckLog();
    }

    void Do(string[] words)
    {
        if (!_isOpen && words is not ([] or ["allow", ..] or ["scene", ..]))
            Open(_scene);
        switch (words)
        {
            case []: break;
            case ["scene", var scene]: Open(scene); break;
            case ["until", .. var condition, "within", var seconds]: _play.Until(ParseCondition(condition), ParseNumber(seconds), () => DescribeProbe(condition)); break;
            case ["until", .. var condition]: _play.Until(ParseCondition(condition), state: () => DescribeProbe(condition)); break;
            case ["expect", .. var condition]: Expect(condition); break;
            case ["wait", var seconds]: _play.Wait(ParseNumber(seconds)); break;
            case ["wait", var seconds, "game"]: _play.WaitGame(ParseNumber(seconds)); break;
            case ["wait", var count, "frames"]: _play.Frames((int)ParseNumber(count)); break;
            case ["press", var key]: _play.Press(ParseKey(key)); break;
            case ["release", var key]: _play.Release(ParseKey(key)); break;
            case ["hold", var key, var seconds]: _play.Hold(ParseKey(key), ParseNumber(seconds)); break;
            case ["type", var text]: _play.Type(text); break;
            case ["mouse", ("right" or "middle") and var button, ("down" or "up") and var how]: _play.MouseButton(button == "right" ? 1 : 2, how == "down"); break;
            case ["wheel", var notches]: _play.Wheel(ParseNumber(notches)); break;
            case ["tap", var path]: _play.Tap(path, within: 10); break;
            case ["tap", var path, "within", var seconds]: _play.Tap(path, within: ParseNumber(seconds)); break;
            case ["tap", var x, var y]: _play.Tap(ParsePoint(x, y)); break;
            case ["drag", var x, var y, "to", var toX, var toY, "in", var seconds]: _play.Drag(ParsePoint(x, y), ParsePoint(toX, toY), ParseNumber(seconds)); break;
            case ["finger", var finger, "down", var x, var y]: _play.Finger((int)ParseNumber(finger), TouchPhase.Began, ParsePoint(x, y)); break;
            case ["finger", var finger, "move", var x, var y]: _play.Finger((int)ParseNumber(finger), TouchPhase.Moved, ParsePoint(x, y)); break;
            case ["finger", var finger, "up", var x, var y]: _play.Finger((int)ParseNumber(finger), TouchPhase.Ended, ParsePoint(x, y)); break;
            case ["finger", var finger, "up"]: _play.Finger((int)ParseNumber(finger), TouchPhase.Ended, GetPosition((int)ParseNumber(finger))); break;
            case ["follow", var other]: RunNested(_play, Path.Combine(Path.GetDirectoryName(file)!, other)); break;
            case ["do", var command, .. var texts]: WaitForResult(FindMarked<CommandAttribute>(command, texts)()); break;
            case ["print", var probe]: Console.WriteLine($"{probe} is {Text(FindMarked<ProbeAttribute>(probe)())}"); break;
            case ["shot", var imagePath]: _play.Shot(imagePath); break;
            case ["allow", var error]: _play.AllowError(error); break;
            case ["quit"]: App.Quit(); break;
            default: throw new FormatException("Unknown command or wrong arguments.");
        }
    }

    void Open(string? scene)
    {
        if (_isOpen)
            Loop.End();   // otherwise, the previous game would keep responding
        _isOpen = true;
        _play.Open(scene);
    }

    void Expect(string[] condition)
    {
        if (!ParseCondition(condition)())
            throw new PlayFailedException(DescribeProbe(condition));
    }

    static string DescribeProbe(string[] condition) => $"{condition[0]} is {Text(FindMarked<ProbeAttribute>(condition[0])())}.";

    /// <summary>Parses conditions such as "level.flags is 1/3" or "figure.speed > 4".</summary>
    static Func<bool> ParseCondition(string[] condition)
    {
        if (condition is not [var probe, var comparison, .. { Length: > 0 } rest])
            throw new FormatException("A condition must look like: level.state is Gameplay");
        Func<object?> value = FindMarked<ProbeAttribute>(probe);
        string expected = string.Join(' ', rest);
        return comparison switch
        {
            "is" => () => Text(value()).Equals(expected, StringComparison.OrdinalIgnoreCase),
            ">" => () => ParseNumber(Text(value())) > ParseNumber(expected),
            "<" => () => ParseNumber(Text(value())) < ParseNumber(expected),
            _ => throw new FormatException($"Unknown comparison '{comparison}'. Use is, > or <."),
        };
    }

    void WaitForResult(object? result)
    {
        if (result is not Task task)
            return;
        _play.Until(() => task.IsCompleted, within: MaxCommandSeconds);
        task.GetAwaiter().GetResult();
    }

    static Func<object?> FindMarked<T>(string name, params string[] texts) where T : Attribute
    {
        foreach (MarkedMember marked in Engine.MarkedMember.All<T>())
            if (marked.FirstArgument == name && (MethodInfo)marked.Member is var method)
            {
                ParameterInfo[] expected = method.GetParameters();
                if (texts.Length != expected.Length)
                    throw new FormatException($"Usage: {string.Join(' ', [name, .. expected.Select(static p => $"<{p.Name}>")])}");
                object?[] arguments = [.. texts.Zip(expected, static (word, to) => ParseArgument(word, to.ParameterType))];
                return () => method.Invoke(null, BindingFlags.DoNotWrapExceptions, null, arguments, null);
            }
        throw new FormatException($"There is no {typeof(T).Name[..^"Attribute".Length].ToLowerInvariant()} '{name}'.\nAvailable: {string.Join(", ", Engine.MarkedMember.All<T>().Select(static marked => marked.FirstArgument).Order())}.");
    }

    static object? ParseArgument(string word, Type type) =>
        !type.IsEnum ? Convert.ChangeType(word, type, CultureInfo.InvariantCulture)
        : Enum.TryParse(type, word, out object? value) ? value
        : throw new FormatException($"There is no {type.Name} '{word}'.\nAvailable: {string.Join(", ", Enum.GetNames(type))}.");

    static Vector2 GetPosition(int finger)
    {
        foreach (Touch touch in Input.Touches)
            if (touch.Finger == finger)
                return touch.Position;
        throw new PlayFailedException($"Finger {finger} is not down.");
    }

    static string Text(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
    static float ParseNumber(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out float number)
        ? number
        : throw new FormatException($"'{text}' isn't a number.");
    static Vector2 ParsePoint(string x, string y) => new(ParseNumber(x), ParseNumber(y));
    static Key ParseKey(string name) => Enum.GetNames<Key>().Contains(name, StringComparer.OrdinalIgnoreCase)
        ? Enum.Parse<Key>(name, ignoreCase: true)
        : throw new FormatException($"There is no key '{name}'.");

    /// <summary>Splits a line into words. Quoted text counts as one word, and so does a comment, which starts with #.</summary>
    [GeneratedRegex(@"""[^""]*""|#.*|\S+")]
    private static partial Regex Words();
}
