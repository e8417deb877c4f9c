using Newtonsoft.Json;

namespace Mirevale.Gameplay;

public class LevelMysteryBoxRemoteConfig : RemoteConfigBase
{
    public float SpawnChance = 0.3f;   // probability per level, from 0 to 1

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
