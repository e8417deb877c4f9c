using Mirevale.Gameplay.Cameras;
using Mirevale.Maps;
using Mirevale.Maps.Objects;

namespace Mirevale.Tests.Maps;

public class DamagedMapTests
{
    /// <summary>Drops a figure onto one object of each type. Any error in the log fails the test.</summary>
    [Theory]
    [InlineData(-3e38f)]
    [InlineData(-2f)]
    [InlineData(3e38f)]
    public void Extreme_numbers_do_not_freeze_the_game(float number)
    {
        using Play play = Play.Start();
        play.AllowError("exceeds the limit");
        play.PlayMap("""{ "Type": 6, "Pos": "vec2(0,0)" }""");
        var victims = new List<SController>();
        foreach (SO_MapObjectInfo info in Game.contentManager.MapObjectInfos)
        {
            var position = new Vector2(30 * (victims.Count + 1), 0);
            MapObject sample = Map.inst!.CreateObject(info, UUID.New());
            TagCompound compound = sample.ToTag();
            Map.inst.RemoveAndDestroyObject(sample);
            compound.SetVector2("Pos", position);
            TagList properties = compound.GetList("Properties")!;
            for (int i = 0; i < properties.Count; i++)
                SetNumber((TagCompound)properties[i]!, number);
            Map.inst.CreateObject_FromTag(compound)!.OnStartGame();
            victims.Add(Figures.AddPlayer(position.X, position.Y + 3));
        }
        play.Wait(1.5);
        Assert.All(victims, static victim => Assert.True(float.IsFinite(victim.GetCurrentRootT().Position.Length())));
        Assert.True(float.IsFinite(CameraFollow.inst!.Object.Position.Length()));
    }

    static void SetNumber(TagCompound property, float number)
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
