using Mirevale.Data.Records;
using Mirevale.LevelObjects.Props;
using Mirevale.Progression.Levels;
using Newtonsoft.Json.Linq;

namespace Mirevale.Data.Migrations;

public class Migration_Gameplay_v1 : ImportMigration<GameplayData>
{
    protected override void Import(JObject oldData, JObject data, MigrationContext context)
    {
        if (oldData.TakeObjects("levels") is { } levels)
        {
            Dictionary<string, JArray> props = ImportProps(oldData);
            data[nameof(GameplayData.Levels)] = new JArray(levels.Where(level => TryImportLevel(level, context.Content.LevelInfos, props)));
        }
        foreach (string key in (string[])[nameof(GameplayData.IsTutorialCompleted), nameof(GameplayData.ShownCampaignUnlocked)])
            data.Take(key, JTokenType.Boolean, oldData, key);
        data.Take(nameof(GameplayData.ShownMapEditorUnlockScreen), JTokenType.Boolean, oldData, "ShownMapEditorUnlocked");
        foreach (string key in (string[])[nameof(GameplayData.Achievements), nameof(GameplayData.Campaigns)])
            data.Take(key, JTokenType.Array, oldData, key);
        foreach (string key in (string[])[nameof(GameplayData.MinigameMilestoneLevelCompletes), nameof(GameplayData.ExplicitMinigameIndex), nameof(GameplayData.MinigamesPlayed)])
            data.Take(key, JTokenType.Integer, oldData, key);
    }

    /// <summary>Returns the props the player has placed, by level ID.</summary>
    Dictionary<string, JArray> ImportProps(JObject oldData)
    {
        var result = new Dictionary<string, JArray>();
        foreach (JObject level in oldData.TakeObjects("_mapPropData") ?? [])
            if (level["key"] is { Type: JTokenType.String } id && level["value"] is JObject value && value.TakeObjects("Props") is { } props)
                result[(string)id!] = new JArray(props.Where(prop => prop.IsNumber("key") && prop.ReplaceNumberWithName<PropType>("value"))
                    .Select(prop => new JObject { [nameof(MapProp.SpawnpointId)] = prop["key"], [nameof(MapProp.Type)] = prop["value"] }));
        Log.DebugOptimized(() => string.Join('\n', result.Select(level => $"Create prop for map '{level.Key}': {level.Value}")));
        return result;
    }

    /// <summary>Converts a level's data, or returns false if the level no longer exists. Keys such as "wins" don't need renaming, because keys aren't case-sensitive.</summary>
    bool TryImportLevel(JObject level, List<LevelInfo> infos, Dictionary<string, JArray> props)
    {
        string? oldId = (string?)(level["id"] as JValue);
        if (infos.Find(info => info.InternalID != null && info.InternalID == oldId) is not { } info)
        {
            Log.Info($"Level with InternalId '{oldId}' is not found! Removing it");
            return false;
        }
        level.Remove("id");
        level[nameof(LevelData.Id)] = info.Id;
        if (ReadNumber(level["bestTime"]) is not >= 0)
            level["bestTime"] = null;
        level[nameof(LevelData.State)] = $"{(level.IsNumber("wins") && ReadNumber(level["wins"]) >= 0 ? MapLockState.Unlocked : MapLockState.Locked)}";
        if (ReadNumber(level["bestStars"]) is not >= 1)
            level["bestStars"] = 0;
        level[nameof(LevelData.MapItems)] = level["mapItemsData"];
        level.Remove("mapItemsData");
        level[nameof(LevelData.Props)] = props.GetValueOrDefault(info.Id, []);
        return true;
    }

    static double? ReadNumber(JToken? value) => value is { Type: JTokenType.Integer or JTokenType.Float } ? (double)value : null;
}
