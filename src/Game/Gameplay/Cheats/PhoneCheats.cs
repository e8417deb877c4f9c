using Mirevale.Data.Look;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Props;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Gameplay.Cheats;

/// <summary>What comes of the codes that the cheat phone knows.</summary>
static class PhoneCheats
{
    /// <summary>The jeep comes so far above him.</summary>
    const float JeepHeight = 2;

    /// <summary>Before him: the first prop, and from each to the next.</summary>
    const float PropDistance = 3, PropSpacing = 1.5f;

    static readonly Vector2 PropClearance = new(2, 2);
    static readonly LayerSet Walls = Layers.Set("ground");

    static SController Player => SPlayer.instance.controller;

    static SPhysicsLimb Hip => Player.physicsController.GetPhysicsLimb("spine0")!;

    public static async Task Apply(PhoneCheatCode code)
    {
        string? refusal = code.Name switch
        {
            "SpawnJeep" => await SpawnJeep(),
            "GoldEnemies" => DressEnemies(SkinType.Golden_0),
            "NakedEnemies" => DressEnemies(SkinType.Naked_0),
            "RandomProp" => SpawnProps(),
            _ => null,
        };
        UINotificationManager.inst.Create(MFormat.Localize(refusal ?? "CodeActivated"), refusal == null ? MAssets.Colors.TextNotificationGreen : MAssets.Colors.TextNotificationRed, "Default");
    }

    /// <summary>It comes as fast as he flies. Who sits on something else changes over.</summary>
    static async Task<string?> SpawnJeep()
    {
        if (LevelController.instance.CurrentStage.Value == null)
            Player.CurrentVehicle?.ClearStick();
        if (!Player.IsFree)
            return "ShouldBeRagdoll";
        VehicleInfo info = Game.contentManager.VehicleInfos.Find(static vehicle => vehicle.Type == VehicleType.BossJeep_0)!;
        Vector2 speed = Hip.rb.Velocity;
        var cheat = Assets.Get<Template>("Prefabs/Vehicles/BossJeep/Jeep_Boss_Cheat")!.Create<CheatJeep>();
        (cheat.Object.Position, cheat.Object.Flipped) = (Hip.t.Position + new Vector2(0, JeepHeight), speed.X < 0);
        cheat.Jeep.Setup(info);
        await cheat.Jeep.MountStickRuntime(Player);
        cheat.SetSpeed(speed);
        return cheat.Jeep.IsMounted ? null : "ShouldBeRagdoll";   // a stage may have taken him meanwhile
    }

    static string? DressEnemies(SkinType type)
    {
        SkinInfo skin = Game.contentManager.SkinInfos.Find(skin => skin.Type == type)!;
        List<SEnemy> enemies = Scenes.All<SEnemy>();
        foreach (SEnemy enemy in enemies)
            enemy.controller.equipmentHolder.EquipPhysicsController(skin);
        return enemies.Count == 0 ? "NobodyHere" : null;
    }

    /// <summary>One, and now and then a whole row of the same. What would stand in a wall comes down from above it.</summary>
    static string? SpawnProps()
    {
        PropSO prop = MRandom.GetRandom(Game.contentManager.PropInfos.FindAll(static prop => prop.Type != PropType.Empty));
        int count = MRandom.Chance(0.4f) ? MRandom.Range(3, 7) : 1;
        float ahead = Hip.rb.Velocity.X < 0 ? -1 : 1;
        for (int i = 0; i < count; i++)
            LevelController.instance.propSystem.SpawnPropAtRuntime(prop, FindFreeSpot(Hip.t.Position + ahead * new Vector2(PropDistance + i * PropSpacing, 0)));
        return null;
    }

    static Vector2 FindFreeSpot(Vector2 position)
    {
        Span<Collider> found = [null!];
        while (Physics.OverlapBox(position, PropClearance, 0, Walls, found, triggers: false) > 0)
            position.Y += PropClearance.Y;
        return position;
    }
}
