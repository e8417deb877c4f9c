using Mirevale.Economy.Products;
using Mirevale.Progression.Levels;
using Newtonsoft.Json.Linq;

namespace Mirevale.Progression.Lootboxes;

public class LootboxSystemInfo : DataAsset, IValidatable
{
    public int SlotCount = 4;

    /// <summary>The IDs of the lootboxes the player gets for winning levels, in this order.</summary>
    public List<string> LootboxCycle = [];

    /// <summary>Used in place of lootboxes this version of the game doesn't know.</summary>
    public LootboxInfo FallbackLootbox;

    IEnumerable<string> IValidatable.Validate()
    {
        if (LootboxCycle.Count == 0)
            yield return "LootboxCycle is empty, so players would get no lootboxes for winning.";
        HashSet<string> knownIds = [LootboxManager.NoLootbox, .. Assets.All<LootboxInfo>("Content/LootboxInfos").Select(static lootbox => lootbox.LootboxId)];
        foreach ((string id, string source) in GetReferencedLootboxes())
            if (!knownIds.Contains(id))
                yield return $"{source} contains the unknown lootbox '{id}'.";
    }

    IEnumerable<(string Id, string Source)> GetReferencedLootboxes() =>
    [
        .. LootboxCycle.Select(static id => (id, "LootboxCycle")),
        .. Assets.All<SO_LevelType>("Levels/_levelTypeInfos").Where(static type => type.Lootbox != null).Select(static type => (type.Lootbox!, $"The level type {type.Type}")),
        .. Assets.All<TextAsset>("RemoteConfigs").SelectMany(static config => JToken.Parse(config.Text).SelectTokens("$..LootboxId").Select(id => ($"{id}", $"The remote config '{config.Name}'"))),
    ];
}
