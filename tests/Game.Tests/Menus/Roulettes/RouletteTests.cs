using Mirevale.Economy.Products;
using Mirevale.Menus.Roulettes;

namespace Mirevale.Tests.Menus.Roulettes;

public class RouletteTests
{
    [Theory]
    [InlineData(0, new float[] { 0, 100, 200, -200, -100 })]
    [InlineData(150, new float[] { 150, -250, -150, -50, 50 })]
    public void A_slot_that_leaves_on_the_right_comes_back_on_the_left(float distance, float[] places) =>
        Assert.Equal(places, Enumerable.Range(0, 5).Select(slot => Roulette.GetSlotX(slot, stride: 100, length: 500, distance)));

    /// <summary>Five items are too few for the window, so they come again.</summary>
    [Theory]
    [InlineData(30, 1280)]
    [InlineData(144, 1280)]
    [InlineData(60, 960)]
    [InlineData(30, 1680)]
    public void The_prize_glides_into_the_middle(int rate, int width)
    {
        using Play play = Play.Start(new StartOptions { DeveloperMode = true, FrameRate = rate, Size = new(width, 720) });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        var roulette = Roulette.Build(RouletteSlot.Template(new(160, 190)), height: 240);
        Scenes.Active.Add(new SceneObject("canvas") { new Canvas(), roulette.Object });
        bool isOver = false;
        roulette.Init(new()
        {
            Items = [.. Enumerable.Range(1, 5).Select(static i => new RouletteItemCurrency { Currency = new(CurrencyType.Money, i) })],
            Config = Assets.Get<RouletteConfig>("Configs/Lootboxes/Epic")!,
            Callback = () => isOver = true,
        });
        play.Wait(0.5);
        Assert.Contains(roulette.SlotsRoot.Children, static slot => slot.Get<UiRect>()!.Shift.X == 0);
        roulette.Spin();
        List<float> places = [];
        while (!isOver)
        {
            places.Add(roulette.RewardSlot.Root.Shift.X);
            play.Frames(1);
        }

        float[] lastSecond = [.. places.Where(static (place, i) => place != 0).TakeLast(rate)];
        Assert.All(lastSecond.Zip(lastSecond.Skip(1)), static pair => Assert.InRange(pair.Second, 0, pair.First));
        Assert.InRange(lastSecond[^1], 0, 0.5f);
        Assert.Equal(0, places[^1]);
    }

    [Theory]
    [InlineData(new float[] { 1, 0, 0, 0 }, 1, "")]
    [InlineData(new float[] { 0, 1, 0, 0 }, 1, "DistanceCurve")]
    [InlineData(new float[] { 1, 0, -1, -1 }, 1, "DistanceCurve")]
    [InlineData(new float[] { 1, 0, 0, 0 }, 0.05f, "TimeSpeedCurve")]
    public void A_spin_that_jumps_or_never_ends_is_a_mistake(float[] way, float speed, string mistake)
    {
        IValidatable config = new RouletteConfig { DistanceCurve = new(new(0, way[0]), new(1, way[1], way[2], way[3])), TimeSpeedCurve = new(new CurveKey(0, speed)) };
        Assert.Equal(mistake, config.Validate().FirstOrDefault("").Split(' ')[0]);
    }
}
