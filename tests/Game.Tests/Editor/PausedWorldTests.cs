using Mirevale.Editor;
using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Editor;

/// <summary>Physics is paused in the editor, so a map only changes if the player edits it.</summary>
public class PausedWorldTests
{
    [Fact]
    public void Saving_an_untouched_map_changes_nothing()
    {
        using Play play = Play.Start();
        MapController map = play.WaitForResult(MapManager.inst.ImportFromBytes(MapTemplates.CreatePackage("Debug/Dev_Kinds"), MapManager.MapStorageLocation.Main));
        var edited = new EditedMap(play, map);
        edited.Open();
        Assert.True(play.WaitForResult(MapEditor.inst.Save()));
        byte[] before = File.ReadAllBytes(map.Content.FullPath);
        play.Wait(60);
        Assert.True(play.WaitForResult(MapEditor.inst.Save()));
        Assert.Equal(before, File.ReadAllBytes(map.Content.FullPath));
    }

    [Fact]
    public void Figures_keep_their_pose_while_fires_burn()
    {
        using Play play = Play.Start();
        EditedMap map = EditedMap.Open(play, """
            { "Type": 2, "Pos": "vec2(0,1)", "Properties": [{ "Property": "'Pose'", "Value": "'Sitting_0'" }] },
            { "Type": 9, "UUID": "uuid:00000000-0000-0000-0000-000000000002", "Pos": "vec2(6,0)" }
            """);
        (float knee, Vector2 head) = GetPose();
        play.Wait(1);
        Assert.Equal((knee, head), GetPose());
        Assert.InRange(Math.Abs(knee), 30, 180);
        Assert.Contains(map.Objects[1].Object.GetInChildren<Particles>()!.LiveParticles.ToArray(), static p => p.Age > 0.1f);

        (float, Vector2) GetPose()
        {
            SController figure = map.Objects[0].GetInChildren<SController>()!;
            return (figure.animationController.GetLimb("lleg2")!.GetTransform().LocalAngle, figure.animationController.GetLimb("head")!.GetTransform().Position);
        }
    }
}
