using Mirevale.Audio;
using Mirevale.Gameplay.Cameras;
using Mirevale.Maps;
using Mirevale.Maps.ObjectTypes.Triggers;

namespace Mirevale.Tests.Maps.ObjectTypes.Triggers;

public class TriggerObjectTests
{
    const string Start = """{ "Type": 6, "Pos": "vec2(0,0)" },""", Target = "uuid:00000000-0000-0000-0000-000000000009";

    /// <summary>The zone is at (40, 10), and its target is 20 metres to the right. The target comes later in the file.</summary>
    [Theory]
    [InlineData(true, 0, 60)]
    [InlineData(true, 50, 50)]
    [InlineData(true, 100, 40)]
    [InlineData(false, 0, 40)]
    public void Camera_follows_the_zones_target_and_returns_in_the_given_time(bool hasTarget, int trackPlayer, float expectedX)
    {
        using Play play = Play.Start();
        play.PlayMap($$"""
            {{Start}}
            { "Type": 38, "Pos": "vec2(40,10)", "Properties": [
                { "Property": "'TargetObject'", "Value": "{{(hasTarget ? Target : "uuid:00000000-0000-0000-0000-000000000000")}}" }, { "Property": "'CameraSize'", "Value": 12.0 },
                { "Property": "'TrackPlayerAmount'", "Value": {{trackPlayer}}.0 }, { "Property": "'Offset'", "Value": "vec2(0,3)" }, { "Property": "'TransitionOutTime'", "Value": 3.0 }
            ] },
            { "Type": 39, "UUID": "{{Target}}", "Pos": "vec2(60,10)" }
            """);
        play.Wait(1);
        SceneObject player = Figures.AddFrozenPlayer(40, 10).Object;
        play.Wait(2);
        Camera camera = CameraFollow.inst!.cam;
        Assert.Equal(new(expectedX, 13), camera.Object.Position, static (a, b) => Vector2.Distance(a, b) < 0.2f);
        Assert.Equal(12, camera.Size);
        player.Position += new Vector2(0, 20);
        play.Wait(1.5);
        Assert.Equal(9.5f, camera.Size, 0.1f);
        play.Wait(1.6);
        Assert.Equal(7, camera.Size, 0.1f);
    }

    [Theory]
    [InlineData("", true, true)]
    [InlineData("TriggerOnce", true, false)]
    [InlineData("StopOnExit", false, true)]
    public void Sound_starts_when_the_player_enters_the_zone(string setting, bool playsOutside, bool playsAgain)
    {
        using Play play = Play.Start();
        play.PlayMap($$"""{{Start}} { "Type": 40, "Pos": "vec2(40,10)", "Properties": [{ "Property": "'AudioInfo'", "Value": "'Gate'" }, { "Property": "'IsSpatial'", "Value": false }] }""");
        var zone = (MO_SoundTrigger)Map.inst!.Objects[1];
        if (setting != "")
            zone.Properties.Single(property => property.Name == setting).SetValue(true);
        Figures.AddEnemy(40, 10);
        play.Wait(0.1);
        Assert.False(IsSoundPlaying());
        SceneObject player = Figures.AddFrozenPlayer(40, 10).Object;
        play.Wait(0.1);
        Assert.True(IsSoundPlaying());
        player.Position += new Vector2(20, 0);
        play.Wait(0.1);
        Assert.Equal(playsOutside, IsSoundPlaying());
        play.Until(() => !IsSoundPlaying());
        player.Position -= new Vector2(20, 0);
        play.Wait(0.1);
        Assert.Equal(playsAgain, IsSoundPlaying());
    }

    static bool IsSoundPlaying()
    {
        var sources = new List<AudioSource>();
        Scenes.All(sources);
        return sources.Exists(static source => source.IsPlaying && Assets.Get<AudioInfoSO>("Audio/Infos/Level/Gate")!.AudioEntries.Exists(entry => entry.Clip == source.Sound));
    }
}
