using Mirevale.Data.Look;
using Mirevale.Equipment.Vehicles;
using Mirevale.Equipment.Vehicles.Cars;
using Mirevale.Gameplay.Roles;
using Mirevale.LevelObjects.Props;
using Mirevale.Stick.Skins;

namespace Mirevale.Gameplay.Cheats;

/// <summary>What comes of the codes that the cheat phone knows.</summary>
static class PhoneCheats
{
    /// <summary>The jeep comes so far above him.</summary>
    const float JeepHeight = 2;

    /// <summary>Before him: the first prop, and from each to the next.</summary>
    const float PropDistance = 3, PropSpacing = 1.5f;

    static SController Player => SPlayer.instance.controller;

    static SPhysicsLimb Hip => Player.physicsController.GetPhysicsLimb("spine0")!;

    public static async Task Apply(PhoneCheatCode code)
    {
        string? refusal = code.Name switch
        {
            "SpawnJeep" => await SpawnJeep(),
            "GoldEnemies" => Dress(SkinType.Golden_0),
            "NakedEnemies" => Dress(SkinType.Naked_0),
            "RandomProp" => SpawnProps(),
            _ => null,
        };
        UINotificationManager.inst.Create(MFormat.Localize(refusal ?? "CodeActivated"), refusal == null ? MAssets.Colors.TextNotificationGreen : MAssets.Colors.TextNotificationRed, "Default");
    }

    /// <summary>It comes as fast as he flies. Who sits on something else changes over.</summary>
    static async Task<string?> SpawnJeep()
    {
        Player.CurrentVehicle?.ClearStick();
        if (!Player.IsFree)
            return "ShouldBeRagdoll";
        VehicleInfo info = Game.contentManager.VehicleInfos.Find(static vehicle => vehicle.Type == VehicleType.BossJeep_0)!;
        Vector2 speed = Hip.rb.Velocity;
        var cheat = Assets.Get<Template>("Prefabs/Vehicles/BossJeep/Jeep_Boss_Cheat")!.Create<CheatJeep>();
        cheat.Object.Position = Hip.t.Position + new Vector2(0, JeepHeight);
        var jeep = (CarVehicle)cheat.Jeep;
        jeep.Setup(info);
        await jeep.MountStickRuntime(Player);
        jeep.SetSpeed(speed);
        return null;
    }

    static string? Dress(SkinType type)
    {
        SkinInfo skin = Game.contentManager.SkinInfos.Find(skin => skin.Type == type)!;
        List<SEnemy> enemies = [];
        Scenes.All(enemies);
        foreach (SEnemy enemy in enemies)
            enemy.controller.equipmentHolder.EquipPhysicsController(skin);
        return enemies.Count == 0 ? "NobodyHere" : null;
    }

    /// <summary>One, and now and then a whole row of the same.</summary>
    static string? SpawnProps()
    {
        PropSO prop = MRandom.GetRandom(Game.contentManager.PropInfos);
        int count = MRandom.Range(0f, 1) < 0.4f ? MRandom.Range(3, 7) : 1;
        for (int i = 0; i < count; i++)
            LevelController.instance.propSystem.SpawnPropAtRuntime(prop, Hip.t.Position + new Vector2(PropDistance + i * PropSpacing, 0));
        return null;
    }
}
