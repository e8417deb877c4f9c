using Mirevale.Gameplay;
using Mirevale.LevelObjects.Breaking;
using Mirevale.LevelObjects.Fire;
using Mirevale.LevelObjects.Props.Objects;
using Mirevale.Stick.Behaviour.Speech;

namespace Mirevale.Tests.LevelObjects.Props.Objects;

public class PropObjectTests
{
    [Fact]
    public void Broken_props_are_restored_when_the_player_returns_to_the_checkpoint()
    {
        using Play play = Play.Start("Dev_Yard");
        play.Until(() => Game.gameMode is { IsRunning: true });
        GameSystem.inst.StartGameplay();
        List<Fastening> fastenings = [];
        Scenes.All(fastenings);
        Transform2D[] startTransforms = [.. fastenings.Select(static piece => piece.Object.LocalTransform)];
        Assert.Equal(["Chair", "Chair", "Dresser", "Dresser", "Dresser", "MilitaryBox", "Snowman", "Snowman", "TrashCan"], fastenings.Select(static piece => piece.Object.Parent!.Name).Order());
        Assert.All(fastenings, static piece => Assert.True(piece.IsFastened));

        play.Wait(1);
        Assert.All(fastenings, static piece => Assert.True(piece.IsFastened));
        foreach (Fastening piece in fastenings)
            piece.Get<Body>()!.AddForce(new(0, 40), ForceKind.VelocityChange);
        play.Wait(1);
        Assert.All(fastenings, static piece => Assert.False(piece.IsFastened));

        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(1);
        Assert.All(fastenings.Zip(startTransforms), static pair =>
        {
            Assert.True(pair.First.IsFastened);
            Assert.InRange(Vector2.Distance(pair.Second.Position, pair.First.Object.LocalPosition), 0, 0.02f);
        });
    }

    [Fact]
    public void Players_trip_over_a_road_block()
    {
        using Play play = Play.Start("Dev_Yard");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Spawn<RoadBlock>("RoadBlock", new(6, 0));
        play.Hold(Key.Space, 0.3);
        play.Until(static () => LevelController.instance.CurrentStage.Value == null);
        SController runner = SController.PlayerFigure!;
        Assert.InRange(runner.GetCurrentRootT().Position.X, 4.5f, 5.5f);
        play.Until(() => runner.GetCurrentRootT().Position.Y < 0.5f);
    }

    [Theory]
    [InlineData(90)]
    [InlineData(180)]
    [InlineData(-100)]
    public void The_doll_gets_up_and_says_its_name(float angle)
    {
        using Play play = Figures.OpenSandbox();
        var doll = Spawn<Zidedaza>("Zidedaza", new(-10, 1.3f));
        doll.Object.Angle = angle;
        play.Until(static () => Scenes.First<StickDialogueDrawer>() is { Text.Text: "Zidedaza" }, within: 6);
        play.Wait(1);
        Assert.InRange(Geometry.NormalizeAngle(doll.Object.Angle), -12, 12);
    }

    [Theory]
    [InlineData(0, 0.7f, 0.9f)]
    [InlineData(3, 0.95f, 1)]
    public void A_pile_of_cardboard_breaks_a_fall(int boxCount, float minHealth, float maxHealth)
    {
        using Play play = Figures.OpenSandbox();
        for (int i = 0; i < boxCount; i++)
            Spawn<CardboardBox>("CardboardBox", new(-10, 0.4f + 0.8f * i));
        SController player = Figures.AddPlayer(-10, 5);
        player.physicsController.AddVelocityToAllLimbs(new(0, -20));
        play.Wait(1.5);
        Assert.InRange(player.healthPercent, minHealth, maxHealth);
        Assert.Null(Scenes.First<CardboardBox>());
    }

    [Theory]
    [InlineData("ShoppingCart", -10)]
    [InlineData("CircularSaw", -200)]
    public void Inaudible_objects_do_not_use_up_audio_voices(string template, float x)
    {
        using Play play = Figures.OpenSandbox();
        for (int i = 0; i < 70; i++)
            Spawn<Component>(template, new(x - i * 2, 0.7f));
        play.Wait(2);
        AudioSource sound = LevelParts.CreateSound("Audio/Level#gong");
        Scenes.Active.Add(new("gong") { sound });
        sound.Play();
        Assert.True(sound.IsPlaying);
    }

    [Fact]
    public void A_snowman_melts_in_a_fire()
    {
        using Play play = Figures.OpenSandbox();
        Spawn<FireArea>("Fire", new(-10, 0)).Object.Scale = new(5, 5);
        List<Meltable> balls = [];
        Spawn<Component>("Snowman", new(-10, 3)).GetAllInChildren(balls);
        Assert.Equal(3, balls.Count);
        play.Wait(2);
        Assert.All(balls, static ball => Assert.InRange(ball.Object.Scale.Y, 0.4f, 0.7f));
        play.Wait(1.5);
        Assert.All(balls, static ball => Assert.False(ball.Exists()));
    }
}
