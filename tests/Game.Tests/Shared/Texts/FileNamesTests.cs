namespace Mirevale.Tests.Shared.Texts;

public class FileNamesTests
{
    [Theory]
    [InlineData("a\\b", "a/b")]
    [InlineData("./a/../b", "b")]
    [InlineData("../x", null)]
    [InlineData("a/../../x", null)]
    [InlineData("..\\x", null)]
    [InlineData("/etc/x", null)]
    [InlineData("", null)]
    [InlineData(".", null)]
    [InlineData("../folder2/x", null)]
    [InlineData("con", null)]
    [InlineData("a/Nul.old.txt", null)]
    [InlineData("LPT1 .x/b", null)]
    [InlineData("a./b", null)]
    [InlineData("a ", null)]
    [InlineData("a/console.txt", "a/console.txt")]
    [InlineData(".com10", ".com10")]
    public void Paths_outside_the_folder_or_invalid_on_Windows_are_rejected(string name, string? expected)
    {
        if (expected == null)
            Assert.Throws<ArgumentException>(() => FileNames.Normalize(name));
        else
            Assert.Equal(expected, FileNames.Normalize(name));
    }

    [Theory]
    [InlineData("Up & down", "Up & down.zip")]
    [InlineData(" What?/.. ", "What__.zip")]
    [InlineData("Aux", "_Aux.zip")]
    [InlineData("com1.2", "_com1.2.zip")]
    [InlineData("...", "_.zip")]
    [InlineData(null, "_.zip")]
    public void Titles_become_file_names_valid_on_every_system(string? title, string name) => Assert.Equal(name, FileNames.FromTitle(title, "zip"));
}
