using Mirevale.Data.Records;
using Mirevale.DevTools.Levels;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Props;
using Mirevale.LevelObjects.Props.Objects;

namespace Mirevale.Tests.LevelObjects.Props;

public class PropTests
{
    static PropSystem Props => LevelController.instance.propSystem;

    /// <summary>If two saved props share a spawn point, the later one wins. Unknown spawn points and types are ignored.</summary>
    [Fact]
    public void Props_do_not_move_until_play_begins()
    {
        using Play play = StartYard(new() { SpawnpointId = 1, Type = PropType.WoodenBox }, new() { SpawnpointId = 1, Type = PropType.WoodenBox }, new() { SpawnpointId = 77, Type = PropType.WoodenBox }, new() { SpawnpointId = 0, Type = (PropType)99 });
        List<Prop> props = [];
        Scenes.All(props);
        Prop box = Assert.Single(props);
        var body = box.Get<Body>()!;
        Assert.Equal(new(8, 0.5f), box.Object.Position);

        body.Object.Position += Vector2.UnitY;
        play.Wait(1);
        Assert.Equal(1.5f, box.Object.Position.Y);
        Props.SpawnProp(0, box.Info);
        BaseProp broken = Props.FindSpawnPointInRadius(new(4, 0), radius: 0)!.CurrentProp!;
        broken.OnGameStartEvent.Add(static () => Assert.Fail("It doesn't exist any more."));
        broken.Object.Destroy();
        GameSystem.inst.StartGameplay();
        play.Wait(1);
        Assert.Equal(0.5f, box.Object.Position.Y, 0.02f);
        body.AddForce(new(0, 30), ForceKind.Impulse);
        play.Wait(0.2);
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(1);
        Assert.Equal(0.5f, box.Object.Position.Y, 0.02f);
        Assert.False(body.Kinematic);
    }

    [Theory]
    [InlineData(0, false, 0, 10, 2.5f, 0)]
    [InlineData(0, true, 20, 10, 2.5f, 20)]
    [InlineData(90, false, 90, 9.5f, 2, 0)]
    public void Props_match_the_rotation_of_their_spawn_point(float angle, bool flipped, float spawnRotation, float x, float y, float screenAngle)
    {
        using Play play = StartYard();
        var spawnPoint = Scenes.First<PropSpawnPoint>()!;
        (spawnPoint.Object.Position, spawnPoint.Object.Angle, spawnPoint.Object.Flipped) = (new(10, 2), angle, flipped);
        PropSO box = Game.contentManager.PropInfos.Find(static prop => prop.Type == PropType.WoodenBox)!;
        box.TemplateRef.Asset!.Sample.Get<BaseProp>()!.SpawnRotation = spawnRotation;
        Props.SpawnProp(spawnPoint.Index, box);
        SceneObject prop = spawnPoint.CurrentProp!.Object;
        Assert.Equal((x, y, screenAngle), (prop.Position.X, prop.Position.Y, MathF.Round(prop.ScreenAngle, 3)));
    }

    /// <summary>Fills all spawn points, then piles up one prop of each type. Any error in the log fails the test.</summary>
    [Fact]
    public void Props_stay_intact_at_the_start_and_can_be_piled_up()
    {
        using Play play = StartYard(new() { SpawnpointId = 0, Type = PropType.Chair }, new() { SpawnpointId = 1, Type = PropType.Snowman }, new() { SpawnpointId = 2, Type = PropType.TrashCan });
        GameSystem.inst.StartGameplay();
        play.Wait(2);
        List<Fastening> fastenings = [];
        Scenes.All(fastenings);
        Assert.All(fastenings, static piece => Assert.True(piece.IsFastened));

        Assert.Equal(Enum.GetValues<PropType>().Except([PropType.None]), Game.contentManager.PropInfos.Select(static prop => prop.Type).Order());
        foreach ((int i, PropSO info) in Game.contentManager.PropInfos.Index())
            Props.SpawnPropAtRuntime(info, new(17 + i * 0.7f, 1));
        play.Wait(20);
        Assert.Contains(fastenings, static piece => !piece.IsFastened);
    }

    /// <summary>The player waits for a while before setting off.</summary>
    [Fact]
    public void Boxes_stay_where_the_player_puts_them_in_every_level()
    {
        using Play play = Play.Start();
        PropSO box = Game.contentManager.PropInfos.Find(static prop => prop.Type == PropType.WoodenBox)!;
        List<string> movedBoxes = [];
        foreach (string level in LevelPlaytests.AllLevels)
        {
            Game.LoadLevel(level).Forget();
            play.Until(() => GameSystem.inst.Exists() && GameSystem.inst.CurrentLevelInfo.Id == level && Game.gameMode is { IsRunning: true });
            List<PropSpawnPoint> spawnPoints = [];
            Scenes.All(spawnPoints);
            spawnPoints.ForEach(spawnPoint => Props.SpawnProp(spawnPoint.Index, box));
            GameSystem.inst.StartGameplay();
            play.Wait(4);
            movedBoxes.AddRange(spawnPoints.Where(static spawnPoint => Vector2.Distance(spawnPoint.CurrentProp!.Object.Position, spawnPoint.Object.Position) > 1).Select(spawnPoint => $"{level}, place {spawnPoint.Index}"));
        }
        Assert.True(movedBoxes.Count == 0, string.Join("\n", movedBoxes));
    }

    static Play StartYard(params MapProp[] saved)
    {
        Play play = Play.Start("Dev_Yard");
        play.Until(() => Game.gameMode is { IsRunning: true });
        Props.GetMapProps().AddRange(saved);
        GameSystem.inst.RestartLevel();
        play.Frames(2);
        play.Until(() => Game.gameMode is { IsRunning: true });
        return play;
    }
}
