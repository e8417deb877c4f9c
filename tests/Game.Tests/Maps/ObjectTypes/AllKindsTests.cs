using Mirevale.Gameplay;
using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;
using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Maps.ObjectTypes;

public class AllKindsTests
{
    /// <summary>One of each kind, and nothing about them as it was.</summary>
    [Fact]
    public void Every_kind_is_stored_played_and_played_again()
    {
        using Play play = Play.Start();
        MapController map = play.Result(MapManager.inst.ImportFromBytes(MapTemplates.Bake("Debug/Dev_Kinds"), MapManager.MapStorageLocation.Main));
        play.Wait(map.Content.LoadFromFile());
        TagCompound content = Shown(map.Content.Value, static o => o.Properties.ToList().ForEach(Change));
        Assert.Equal(Game.contentManager.MapObjectInfos.Count, content.GetList("Objects")!.Count / 2 - 2);   // each has a name below it, and each row a floor
        byte[] bytes = TagUtils.ToBytes(content, false);
        Assert.Equal(bytes, TagUtils.ToBytes(Shown(TagUtils.FromBytes(bytes), static _ => { }), false));

        map.Content.SetDirty(true);
        Game.LoadAndPlayCustomMap(new() { FileId = map.Model.FileId }).Forget();
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        play.Wait(30);
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(10);
        Assert.DoesNotContain(Map.inst!.Objects, static o => o.Exists() && o.Object.Position.Length() < 1);
    }

    static TagCompound Shown(TagCompound content, Action<MapObject> change)
    {
        var map = new Map();
        SceneObject top = Scenes.Active.Add(new("map") { map });
        map.Init();
        map.Deserialize(content).GetAwaiter().GetResult();
        map.Objects.ForEach(change);
        map.Serialize(content);
        map.Objects.ForEach(static o => o.DestroyObject());
        top.Destroy();
        return content;
    }

    static void Change(Property property) => property.SetValue(property switch
    {
        PropertyBool { Value: var value } => !value,
        PropertyInt { Value: var value } => value + 1,
        PropertyFloat { Value: var value } => value + 0.5f,
        PropertyVec2 { Value: var value } => new Vec2(value.x + 1, value.y - 1),
        PropertyColor => new Color(1, 0.5f, 0.2f),
        PropertyUUID => new UUID(1, 2, 3, 4),
        PropertySelectionKey { Items: [.., var last] } key => KeyOf(key, last),
        PropertyString { Value: var value } => value + "!",
        PropertyEnum { AllowedValues: [.., var last] } => last,
        _ => property.GetValue(),
    });

    static string KeyOf(PropertySelectionKey property, object item)
    {
        property.Item = item;
        return property.Value;
    }
}
