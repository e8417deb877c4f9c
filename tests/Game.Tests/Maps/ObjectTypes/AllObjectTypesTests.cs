using Mirevale.Gameplay;
using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;
using Mirevale.Maps.Storage;

namespace Mirevale.Tests.Maps.ObjectTypes;

public class AllObjectTypesTests
{
    /// <summary>Changes every property of one object of each type, then plays the map.</summary>
    [Fact]
    public void Every_object_type_can_be_saved_and_played()
    {
        using Play play = Play.Start();
        MapController map = play.WaitForResult(MapManager.inst.ImportFromBytes(MapTemplates.CreatePackage("Debug/Dev_Kinds"), MapManager.MapStorageLocation.Main));
        play.Wait(map.Content.LoadFromFile());
        TagCompound content = EditObjects(map.Content.Value, static mapObject => mapObject.Properties.ToList().ForEach(ChangeValue));
        Assert.Equal(Game.contentManager.MapObjectInfos.Count, content.GetList("Objects")!.Count / 2 - 2);   // the map also contains a label for each object, and four floors
        byte[] bytes = TagUtils.ToBytes(content, false);
        Assert.Equal(bytes, TagUtils.ToBytes(EditObjects(TagUtils.FromBytes(bytes), static _ => { }), false));

        map.Content.SetDirty(true);
        Game.LoadAndPlayCustomMap(new() { FileId = map.Model.FileId }).Forget();
        play.Until(() => GameSystem.IsCustomMap && Game.gameMode is { IsRunning: true });
        play.Wait(30);
        GameSystem.inst.ReturnToCheckpoint();
        play.Wait(10);
        Assert.DoesNotContain(Map.inst!.Objects, static mapObject => mapObject.Exists() && mapObject.Object.Position.Length() < 1);
    }

    static TagCompound EditObjects(TagCompound content, Action<MapObject> edit)
    {
        var map = new Map();
        SceneObject root = Scenes.Active.Add(new("map") { map });
        map.Init();
        map.Deserialize(content).GetAwaiter().GetResult();
        map.Objects.ForEach(edit);
        map.Serialize(content);
        map.Objects.ForEach(static mapObject => mapObject.DestroyObject());
        root.Destroy();
        return content;
    }

    static void ChangeValue(Property property) => property.SetValue(property switch
    {
        PropertyBool { Value: var value } => !value,
        PropertyInt { Value: var value } => value + 1,
        PropertyFloat { Value: var value } => value + 0.5f,
        PropertyVec2 { Value: var value } => new Vec2(value.x + 1, value.y - 1),
        PropertyColor => new Color(1, 0.5f, 0.2f),
        PropertyUUID => new UUID(1, 2, 3, 4),
        PropertySelectionKey { Items: [.., var last] } key => SelectItem(key, last),
        PropertyString { Value: var value } => value + "!",
        PropertyEnum { AllowedValues: [.., var last] } => last,
        _ => property.GetValue(),
    });

    static string SelectItem(PropertySelectionKey property, object item)
    {
        property.Item = item;
        return property.Value;
    }
}
