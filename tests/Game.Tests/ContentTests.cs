namespace Mirevale.Tests;

public class ContentTests
{
    [Fact]
    public void Everything_packaged_is_there_and_can_be_built()
    {
        Loop.Begin();
        string mistakes = string.Join('\n', Assets.Check());
        if (mistakes.Length > 0) Assert.Fail(mistakes);
    }
}
