using Newtonsoft.Json;

namespace Mirevale.Stick.Skins;

[JsonConverter(typeof(SafeEnumConverter<SkinType>), Undefined)]
public enum SkinType
{
    Undefined = -1,
    None = 0,   // no clothes
    Civilian = 1,
    Gopnik = 2,
    Thief = 3,
    Soldier_Forest = 4,
    Soldier_Winter = 5,
    SciFi = 6,
    Capitan = 7,
    NewYear = 8,
    Stalker = 9,
    SpaceGuy = 10,
    Engineer = 11,
    Freeman = 12,
    Enemy_0 = 13,
    Naked_0 = 14,
    Quillmarsh_0 = 15,
    Friend_0 = 16,
    Boss_0 = 17,
    Ded_0 = 18,
    Enemy_Jungle_0 = 19,
    Enemy_Jungle_1 = 20,
    Friend_1 = 21,
    CustomizeSkin = 22,
    BossHelper_0 = 23,
    Golden_0 = 24,
    Hacker_0 = 25,
}
