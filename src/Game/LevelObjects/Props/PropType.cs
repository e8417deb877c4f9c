namespace Mirevale.LevelObjects.Props;

/// <summary>The props players can place in levels.</summary>
public enum PropType
{
    None = 0,
    Empty = 1,
    ExplosiveBarrel = 2,
    Bricks = 3,
    Snowman = 4,
    FireworkBox = 5,
    Fire = 6,
    WoodenBox = 7,
    Basketball = 8,
    FuelTank = 9,
    TrashCan = 10,
    TrashBox = 11,
    CircularSaw = 12,
    ClaymoreMine = 13,
    Cannon = 14,
    ZapDevice = 15,
    Chair = 16,
    Table = 17,
    RoadBlock = 18,
    Zidedaza = 19,
    Fan = 20,
    JumpSpring = 21,
    GlassStatue = 22,
    Turret = 23,
}
