using System.Text.RegularExpressions;

namespace Mirevale.Tests.Gameplay.Worlds;

public partial class BackdropTests
{
    /// <summary>Otherwise, parts of a sunset would look like noon. Clouds are tinted instead.</summary>
    [Fact]
    public void Backdrops_for_other_times_of_day_replace_all_colours()
    {
        string[] files = Directory.GetFiles(Path.Combine(Assets.Root, "Worlds"), "backdrop-*-*.svg");
        Assert.NotEmpty(files);
        Assert.Equal([],
            from file in files
            let originalColors = ReadColors(file[..file.LastIndexOf('-')] + ".svg")
            from color in originalColors.Except(ReadColors(file).Chunk(2).Select(static pair => pair[0]))
            select $"{Path.GetFileName(file)}: {color}");
    }

    static IEnumerable<string> ReadColors(string file) =>
        File.ReadLines(file).Where(static line => !line.Contains("id=\"cloud-")).SelectMany(static line => Color.Matches(line)).Select(static match => match.Value);

    [GeneratedRegex("#[0-9A-Fa-f]{6}")]
    private static partial Regex Color { get; }
}
