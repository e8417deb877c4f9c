using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>The command-line options.</summary>
public sealed record StartOptions
{
    public static readonly Vector2 DefaultSize = new(1280, 720);

    const string Usage = """
          --dev                    turns on the developer tools
          --scene <name>           starts in this scene
          --size 1280x720          sets the window size
          --data <folder>          replaces the player's data folder
          --content <folder>       replaces the packaged content
          --seed <n>               sets the seed for random numbers
          --script <file>          plays a script, then exits
          --rate 60                sets a script's frame rate
          --date 2030-06-04T01:00  starts on this date, in UTC
          --unsteady 50            changes a script's waits at random, by up to 50 ms
          --headless               runs without a window or sound
          --shot <png>             takes a screenshot, then exits
        """;

    /// <summary>Runs without a window or sound, with a manual clock.</summary>
    public bool Headless;

    /// <summary>Turns on the developer tools.</summary>
    public bool DeveloperMode;

    /// <summary>The scene to load before the game starts.</summary>
    public string? Scene;

    /// <summary>The seed for random numbers. By default, it is 0 with a manual clock, and different in every run without one.</summary>
    public int? Seed;

    /// <summary>The window size. By default, the window opens the way the player left it.</summary>
    public Vector2? Size;

    /// <summary>The frame rate of the manual clock.</summary>
    public int FrameRate = 60;

    /// <summary>The date the game starts on, in UTC. Defaults to the current date, or to a fixed one for scripts.</summary>
    public DateTime? Date;

    /// <summary>
    /// The maximum random change to a script's waits, in milliseconds. Shows whether the script depends on exact timing, which no person could reproduce.
    /// </summary>
    public int JitterMs;

    /// <summary>The script that plays instead of a person.</summary>
    public string? ScriptPath;

    /// <summary>Where to save a screenshot once the scene has loaded and any script has ended, after which the program exits. Works without a window.</summary>
    public string? ScreenshotPath;

    /// <summary>Replaces the player's data folder.</summary>
    public string? DataFolder;

    /// <summary>Replaces the content folder next to the program.</summary>
    public string? ContentFolder;

    /// <summary>Files and links to open.</summary>
    public string[] OpenRequests = [];

    /// <summary>Applies <see cref="DataFolder"/> and <see cref="ContentFolder"/>.</summary>
    internal void UseFolders()
    {
        if (DataFolder is not null)
            Files.Data = DataFolder;
        if (ContentFolder is not null)
            Assets.Root = ContentFolder;
    }

    /// <summary>Parses the command line. If an option is invalid, exits with a message.</summary>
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

    /// <summary>Parses the command line. Throws a <see cref="FormatException"/> if an option is invalid.</summary>
    public static StartOptions Read(Queue<string> arguments)
    {
        var options = new StartOptions();
        while (arguments.TryDequeue(out string? argument))
            switch (argument)
            {
                case "--headless": options.Headless = true; break;
                case "--dev": options.DeveloperMode = true; break;
                case "--scene": options.Scene = ReadValue(); break;
                case "--seed": options.Seed = ParseNumber(ReadValue()); break;
                case "--size": options.Size = ParseSize(ReadValue()); break;
                case "--rate": options.FrameRate = ParseNumber(ReadValue(), 1); break;
                case "--date": options.Date = ParseDate(ReadValue()); break;
                case "--unsteady": options.JitterMs = ParseNumber(ReadValue(), 0); break;
                case "--script": options.ScriptPath = ReadValue(); break;
                case "--shot": (options.ScreenshotPath, options.Headless) = (ReadValue(), true); break;
                case "--data": options.DataFolder = ReadValue(); break;
                case "--content": options.ContentFolder = ReadValue(); break;
                case ['-', '-', ..]: throw new FormatException($"There is no option {argument}.");
                default: options.OpenRequests = [.. options.OpenRequests, File.Exists(argument) ? Path.GetFullPath(argument) : argument]; break;
            }
        return options;

        string ReadValue() => arguments.TryDequeue(out string? value) ? value : throw new FormatException("The last option has no value.");
    }

    static Vector2 ParseSize(string text) => text.Split('x') is [var width, var height]
        ? new(ParseNumber(width, 1), ParseNumber(height, 1))
        : throw new FormatException("--size must look like 1280x720.");

    static DateTime ParseDate(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out DateTime date)
        ? date
        : throw new FormatException("--date must look like 2030-06-04T01:00.");

    static int ParseNumber(string text, int min = int.MinValue) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) && number >= min
        ? number
        : throw new FormatException($"'{text}' isn't a valid number here.");
}
