using Mirevale.Data.Records;
using Mirevale.DevTools.Levels;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Props;
using Mirevale.LevelObjects.Props.Objects;

namespace Mirevale.Tests.LevelObjects.Props;

public class PropTests
{
    static PropSystem Props => LevelController.instance.propSystem;

    /// <summary>The later of two records for a place counts; one of a place or a kind that the game doesn't know does nothing.</summary>
    [Fact]
    public void What_was_chosen_stands_still_until_play_begins()
    {
        using Play play = Yard(new() { SpawnpointId = 1, Type = PropType.WoodenBox }, new() { SpawnpointId = 1, Type = PropType.WoodenBox }, new() { SpawnpointId = 77, Type = PropType.WoodenBox }, new() { SpawnpointId = 0, Type = (PropType)99 });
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
    public void A_prop_stands_on_its_place_as_that_is_turned(float turned, bool flipped, float clockwise, float x, float y, float seenAngle)
    {
        using Play play = Yard();
        var place = Scenes.First<PropSpawnPoint>()!;
        (place.Object.Position, place.Object.Angle, place.Object.Flipped) = (new(10, 2), turned, flipped);
        PropSO box = Game.contentManager.PropInfos.Find(static prop => prop.Type == PropType.WoodenBox)!;
        box.TemplateRef.Asset!.Sample.Get<BaseProp>()!.SpawnRotation = clockwise;
        Props.SpawnProp(place.Index, box);
        SceneObject thing = place.CurrentProp!.Object;
        Assert.Equal((x, y, seenAngle), (thing.Position.X, thing.Position.Y, MathF.Round(thing.ScreenAngle, 3)));
    }

    /// <summary>As many as places, and then all kinds in one heap. An error line fails the play.</summary>
    [Fact]
    public void Props_stand_whole_when_play_begins_and_bear_each_other()
    {
        using Play play = Yard(new() { SpawnpointId = 0, Type = PropType.Chair }, new() { SpawnpointId = 1, Type = PropType.Snowman }, new() { SpawnpointId = 2, Type = PropType.TrashCan });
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

    /// <summary>Even if he takes his time before he sets off.</summary>
    [Fact]
    public void In_each_level_a_box_stays_where_the_player_puts_it()
    {
        using Play play = Play.Start();
        PropSO box = Game.contentManager.PropInfos.Find(static prop => prop.Type == PropType.WoodenBox)!;
        List<string> wandered = [];
        foreach (string level in LevelPlaytests.AllLevels)
        {
            Game.LoadLevel(level).Forget();
            play.Until(() => GameSystem.inst.Exists() && GameSystem.inst.CurrentLevelInfo.Id == level && Game.gameMode is { IsRunning: true });
            List<PropSpawnPoint> places = [];
            Scenes.All(places);
            places.ForEach(place => Props.SpawnProp(place.Index, box));
            GameSystem.inst.StartGameplay();
            play.Wait(4);
            wandered.AddRange(places.Where(static place => Vector2.Distance(place.CurrentProp!.Object.Position, place.Object.Position) > 1).Select(place => $"{level}, place {place.Index}"));
        }
        Assert.True(wandered.Count == 0, string.Join("\n", wandered));
    }

    static Play Yard(params MapProp[] saved)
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
