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
    public void A_name_that_leads_out_of_its_folder_is_refused(string name, string? clean)
    {
        if (clean == null)
            Assert.Throws<ArgumentException>(() => FileNames.Clean(name));
        else
            Assert.Equal(clean, FileNames.Clean(name));
    }
}
