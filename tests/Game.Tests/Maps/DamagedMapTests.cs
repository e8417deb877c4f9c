using Mirevale.Gameplay.Cameras;
using Mirevale.Maps;
using Mirevale.Maps.Objects;

namespace Mirevale.Tests.Maps;

public class DamagedMapTests
{
    /// <summary>One object of each kind, with somebody who falls on it. An error line fails the play.</summary>
    [Theory]
    [InlineData(-3e38f)]
    [InlineData(-2f)]
    [InlineData(3e38f)]
    public void Numbers_that_no_editor_writes_bring_nothing_to_a_standstill(float number)
    {
        using Play play = Play.Start();
        play.AllowError("is cut to");
        play.AllowError("ends after");
        play.PlayMap("""{ "Type": 6, "Pos": "vec2(0,0)" }""");
        var victims = new List<SController>();
        foreach (SO_MapObjectInfo kind in Game.contentManager.MapObjectInfos)
        {
            var at = new Vector2(30 * (victims.Count + 1), 0);
            MapObject sample = Map.inst!.CreateObject(kind, UUID.New());
            TagCompound compound = sample.ToTag();
            Map.inst.RemoveAndDestroyObject(sample);
            compound.SetVector2("Pos", at);
            TagList properties = compound.GetList("Properties")!;
            for (int i = 0; i < properties.Count; i++)
                Damage((TagCompound)properties[i]!, number);
            Map.inst.CreateObject_FromTag(compound)!.OnStartGame();
            victims.Add(Figures.AddPlayer(at.X, at.Y + 3));
        }
        play.Wait(1.5);
        Assert.All(victims, static victim => Assert.True(float.IsFinite(victim.GetCurrentRootT().Position.Length())));
        Assert.True(float.IsFinite(CameraFollow.inst!.Object.Position.Length()));
    }

    static void Damage(TagCompound property, float number)
    {
        switch (property.GetTag<TagBase>("Value")!.Type)
        {
            case TagType.Float:
                property.SetFloat("Value", number);
                break;
            case TagType.Int:
                property.SetInt("Value", (int)Math.Clamp(number, int.MinValue, int.MaxValue));
                break;
            case TagType.Vector2:
                property.SetVector2("Value", new(number));
                break;
        }
    }
}
