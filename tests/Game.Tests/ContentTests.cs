namespace Mirevale.Tests;

public class ContentTests
{
    [Fact]
    public void Everything_packaged_is_there_and_can_be_built()
    {
        Loop.Begin();
        Assert.Empty(Assets.Check());
    }
}
