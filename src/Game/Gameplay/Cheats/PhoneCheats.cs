using Mirevale.Data.AssetRefs;
using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Props;
using Mirevale.Stick.Skins;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Gameplay.Cheats;

/// <summary>The cheats that can be triggered by phone.</summary>
static class PhoneCheats
{
    const float JeepHeight = 2;   // metres above the player

    const float PropDistance = 3,   // metres from the player to the first prop
        PropSpacing = 1.5f;   // metres from one prop to the next

    static readonly Vector2 PropClearance = new(2, 2);
    static readonly LayerSet Walls = Layers.CreateSet("ground");

    static SController Player => SPlayer.instance.controller;

    static SPhysicsLimb Hip => Player.physicsController.GetPhysicsLimb("spine0")!;

    public static async Task Apply(PhoneCheatCode code)
    {
        string? errorKey = code.Name switch
        {
            "SpawnJeep" => await SpawnJeep(),
            "GoldEnemies" => DressEnemies(SkinType.Golden_0),
            "NakedEnemies" => DressEnemies(SkinType.Naked_0),
            "RandomProp" => SpawnProps(),
            _ => null,
        };
        UINotificationManager.inst.Create(MFormat.Localize(errorKey ?? "CodeActivated"), errorKey == null ? MAssets.Colors.TextNotificationGreen : MAssets.Colors.TextNotificationRed, "Default");
    }

    /// <summary>Puts the player in the boss's truck without losing speed. Also works from another vehicle.</summary>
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
        return cheat.Jeep.IsMounted ? null : "ShouldBeRagdoll";   // the player may have entered a stage in the meantime
    }

    static string? DressEnemies(SkinType type)
    {
        SkinInfo skin = Game.contentManager.SkinInfos.Find(skin => skin.Type == type)!;
        List<SEnemy> enemies = Scenes.All<SEnemy>();
        foreach (SEnemy enemy in enemies)
            enemy.controller.equipmentHolder.EquipPhysicsController(skin);
        return enemies.Count == 0 ? "NobodyHere" : null;
    }

    /// <summary>Spawns a random prop in front of the player, or sometimes a whole row of them. If there's a wall in the way, they appear above it.</summary>
    static string? SpawnProps()
    {
        PropSO prop = MRandom.GetRandom(Game.contentManager.PropInfos.FindAll(static prop => prop.Type != PropType.Empty));
        int count = MRandom.Chance(0.4f) ? MRandom.Range(3, 7) : 1;
        float direction = Hip.rb.Velocity.X < 0 ? -1 : 1;
        for (int i = 0; i < count; i++)
            LevelController.instance.propSystem.SpawnPropAtRuntime(prop, FindFreeSpot(Hip.t.Position + direction * new Vector2(PropDistance + i * PropSpacing, 0)));
        return null;
    }

    static Vector2 FindFreeSpot(Vector2 position)
    {
        Span<Collider> hits = [null!];
        while (Physics.OverlapBox(position, PropClearance, 0, Walls, hits, includeTriggers: false) > 0)
            position.Y += PropClearance.Y;
        return position;
    }
}
