using System.Text.RegularExpressions;
using Mirevale.Ui.Text;

namespace Mirevale.Tests;

public partial class ContentTests
{
    [Fact]
    public void Everything_packaged_is_there_and_can_be_built()
    {
        Loop.Begin();
        string mistakes = string.Join('\n', Assets.Check());
        if (mistakes.Length > 0) Assert.Fail(mistakes);
    }

    [Fact]
    public void Every_key_in_the_code_has_a_text()
    {
        Loop.Begin();
        IEnumerable<string> keys = Directory.EnumerateFiles(Path.Combine(Assets.Root, "../src/Game"), "*.cs", SearchOption.AllDirectories)
            .SelectMany(file => Keys.Matches(File.ReadAllText(file))).Select(key => key.Groups[1].Value);
        Assert.Equal([], keys.Distinct().Where(key => !TextCheck.IsText(key)));
    }

    [GeneratedRegex(@"\b(?:Localize|Localization\.Get|Make\.(?:\w*(?<!Icon)Button|Title|Heading|Line|\w*Body|Small|Section|Nothing|Tag|TextField|Setting))\(\s*""([^""]+)""\s*[,)]")]
    private static partial Regex Keys { get; }
}
