namespace Mirevale.Tests.Shared;

public class SharedUtilsTests
{
    [Theory]
    [InlineData(35, "Z")]
    [InlineData(36, "10")]
    [InlineData(long.MaxValue, "1Y2P0IJ32E8E7")]
    public void Ids_are_written_in_base_36_and_read_back(long id, string text)
    {
        Assert.Equal(text, SharedUtils.EncodeIdToBase36(id));
        Assert.Equal(id, SharedUtils.DecodeBase36ToId(text.ToLowerInvariant()));
    }

    [Fact]
    public void Invalid_ids_are_rejected()
    {
        Assert.Equal(("", ""), (SharedUtils.EncodeIdToBase36(0), SharedUtils.EncodeIdToBase36(-5)));
        Assert.Equal("Invalid character '-' in Base36 string.", Assert.Throws<ArgumentException>(() => SharedUtils.DecodeBase36ToId("A-B")).Message);
        Assert.Throws<OverflowException>(() => SharedUtils.DecodeBase36ToId("1Y2P0IJ32E8E8"));
    }

    [Theory]
    [InlineData(DayOfWeek.Monday, "2025-09-29")]
    [InlineData(DayOfWeek.Wednesday, "2025-10-01")]
    [InlineData(DayOfWeek.Thursday, "2025-09-25")]
    public void Weeks_start_on_the_given_day(DayOfWeek start, string expected) =>
        Assert.Equal(DateTime.Parse(expected), SharedUtils.GetStartOfWeek(new DateTime(2025, 10, 1, 15, 30, 0), start));

    [Fact]
    public void Days_are_counted_by_the_configured_clock()
    {
        TimeProvider previous = GameUtils.Time;
        GameUtils.Time = new FixedTime(new DateTimeOffset(1970, 1, 2, 0, 0, 0, TimeSpan.Zero));
        try
        {
            Assert.Equal(1, GameUtils.GetCurrentDayIndex());
        }
        finally
        {
            GameUtils.Time = previous;
        }
    }

    [Fact]
    public void Platform_cuts_are_rounded_and_numbers_have_separators()
    {
        Assert.Equal((300, 1), (GameUtils.CalculatePlatformCut(1000), GameUtils.CalculatePlatformCut(5)));
        Assert.Equal("1,234,567", SharedUtils.FormatNumber(1234567));
    }

    class FixedTime(DateTimeOffset now) : TimeProvider
    {
        public override DateTimeOffset GetUtcNow() => now;
    }
}
