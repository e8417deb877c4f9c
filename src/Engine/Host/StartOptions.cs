using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>What the command line asks for.</summary>
public sealed record StartOptions
{
    public static readonly Vector2 DefaultSize = new(1280, 720);

    const string Usage = """
          --dev               with the aids for developers
          --scene <name>      begins there
          --size 1280x720     of the window
          --data <folder>     in place of the player's own
          --content <folder>  in place of the packaged one
          --seed <n>          of the dice
          --script <file>     plays in place of a person
          --rate 60           frames a second of a script's clock
          --date 2030-06-04T01:00  begins then, in UTC
          --unsteady 50       makes a script's waits up to so many milliseconds shorter or longer
          --headless          without window and sound
          --shot <png>        leaves one picture and ends
        """;

    /// <summary>Without window and sound, on the manual clock.</summary>
    public bool Headless;

    /// <summary>The one switch for all developer aids.</summary>
    public bool DeveloperMode;

    /// <summary>The scene that stands when the game starts.</summary>
    public string? Scene;

    /// <summary>Of the dice; without it every run in a window is another one.</summary>
    public int? Seed;

    /// <summary>Of the window. A player who doesn't ask for one finds his window as he left it.</summary>
    public Vector2? Size;

    /// <summary>Frames a second of the manual clock.</summary>
    public int FrameRate = 60;

    /// <summary>When the game begins, in UTC; else now, and for scripts always on the same day.</summary>
    public DateTime? Date;

    /// <summary>In milliseconds. Nobody presses twice at the same moment: what a person shall repeat must bear it.</summary>
    public int Unsteady;

    /// <summary>A file of deeds that plays in place of a person.</summary>
    public string? Script;

    /// <summary>Where to leave a picture of the scene, once it stands; the run then ends. Needs no window.</summary>
    public string? Shot;

    /// <summary>In place of the player's own folder.</summary>
    public string? Data;

    /// <summary>In place of the content beside the program.</summary>
    public string? Content;

    /// <summary>Files and links to open.</summary>
    public string[] OpenRequests = [];

    /// <summary>From here on files are read and written where the options say.</summary>
    internal void UseFolders()
    {
        if (Data is not null)
            Files.Data = Data;
        if (Content is not null)
            Assets.Root = Content;
    }

    /// <summary>Ends the program, with a word about it, at what can't be understood.</summary>
    public static StartOptions Parse(string[] args)
    {
        try
        {
            return args is ["--help" or "-h"] ? throw App.ExitWithMessage(Usage, code: 0) : Read(new(args));
        }
        catch (FormatException e)
        {
            throw App.ExitWithMessage($"{e.Message}\n{Usage}");
        }
    }

    /// <summary>Fails at what can't be understood.</summary>
    public static StartOptions Read(Queue<string> words)
    {
        var options = new StartOptions();
        while (words.TryDequeue(out string? word))
            switch (word)
            {
                case "--headless": options.Headless = true; break;
                case "--dev": options.DeveloperMode = true; break;
                case "--scene": options.Scene = Value(); break;
                case "--seed": options.Seed = Number(Value()); break;
                case "--size": options.Size = SizeOf(Value()); break;
                case "--rate": options.FrameRate = Number(Value(), 1); break;
                case "--date": options.Date = DateOf(Value()); break;
                case "--unsteady": options.Unsteady = Number(Value(), 0); break;
                case "--script": options.Script = Value(); break;
                case "--shot": (options.Shot, options.Headless) = (Value(), true); break;
                case "--data": options.Data = Value(); break;
                case "--content": options.Content = Value(); break;
                case ['-', '-', ..]: throw new FormatException($"There is no option {word}.");
                default: options.OpenRequests = [.. options.OpenRequests, File.Exists(word) ? Path.GetFullPath(word) : word]; break;
            }
        return options;

        string Value() => words.TryDequeue(out string? value) ? value : throw new FormatException("The last option has no value.");
    }

    static Vector2 SizeOf(string text) => text.Split('x') is [var width, var height]
        ? new(Number(width, 1), Number(height, 1))
        : throw new FormatException("--size is written like 1280x720.");

    static DateTime DateOf(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out DateTime date)
        ? date
        : throw new FormatException("--date is written like 2030-06-04T01:00.");

    static int Number(string text, int least = int.MinValue) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) && number >= least
        ? number
        : throw new FormatException($"'{text}' is no number that can be used here.");
}
