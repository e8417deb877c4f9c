using Mirevale.Economy.Products;
using Mirevale.Menus.Roulettes;

namespace Mirevale.Tests.Menus.Roulettes;

public class RouletteTests
{
    [Theory]
    [InlineData(0, new float[] { 0, 100, 200, -200, -100 })]
    [InlineData(150, new float[] { 150, -250, -150, -50, 50 })]
    public void Slots_wrap_around_from_right_to_left(float distance, float[] positions) =>
        Assert.Equal(positions, Enumerable.Range(0, 5).Select(slot => Roulette.GetSlotX(slot, stride: 100, length: 500, distance)));

    /// <summary>Five items are too few to fill the window, so they repeat.</summary>
    [Theory]
    [InlineData(30, 1280)]
    [InlineData(144, 1280)]
    [InlineData(60, 960)]
    [InlineData(30, 1680)]
    public void Prize_slows_down_smoothly_and_stops_in_the_middle(int rate, int width)
    {
        using Play play = Play.Start(new StartOptions { DeveloperMode = true, FrameRate = rate, Size = new(width, 720) });
        play.Until(static () => Game.gameMode is { IsRunning: true });
        var roulette = Roulette.Build(RouletteSlot.CreateTemplate(new(160, 190)), height: 240);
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
        List<float> positions = [];
        while (!isOver)
        {
            positions.Add(roulette.RewardSlot.Root.Shift.X);
            play.Frames(1);
        }

        float[] lastSecond = [.. positions.Where(static (position, i) => position != 0).TakeLast(rate)];
        Assert.All(lastSecond.Zip(lastSecond.Skip(1)), static pair => Assert.InRange(pair.Second, 0, pair.First));
        Assert.InRange(lastSecond[^1], 0, 0.5f);
        Assert.Equal(0, positions[^1]);
    }

    [Theory]
    [InlineData(new float[] { 1, 0, 0, 0 }, 1, "")]
    [InlineData(new float[] { 0, 1, 0, 0 }, 1, "DistanceCurve")]
    [InlineData(new float[] { 1, 0, -1, -1 }, 1, "DistanceCurve")]
    [InlineData(new float[] { 1, 0, 0, 0 }, 0.05f, "TimeSpeedCurve")]
    public void Validation_finds_spins_that_jump_or_never_end(float[] curve, float speed, string error)
    {
        IValidatable config = new RouletteConfig { DistanceCurve = new(new(0, curve[0]), new(1, curve[1], curve[2], curve[3])), TimeSpeedCurve = new(new CurveKey(0, speed)) };
        Assert.Equal(error, config.Validate().FirstOrDefault("").Split(' ')[0]);
    }
}
