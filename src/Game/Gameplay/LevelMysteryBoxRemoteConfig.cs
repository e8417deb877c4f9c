using Newtonsoft.Json;

namespace Mirevale.Gameplay;

public class LevelMysteryBoxRemoteConfig : RemoteConfigBase
{
    /// <summary>Of a level to hold a mystery box, 0 to 1.</summary>
    public float SpawnChance = 0.3f;

    public List<MysteryBoxEntry> Entries =
    [
        new() { Weight = 1000, LootboxId = "Rare" },
        new() { Weight = 100, LootboxId = "Epic" },
    ];

    public class MysteryBoxEntry : IRandomWeight
    {
        public int Weight;
        public string? LootboxId;

        [JsonIgnore]
        public int RandomWeight => Weight;
    }
}
