using Mirevale.Data.Saving;
using Mirevale.Economy.Products;
using Mirevale.Gameplay.Cheats;
using Mirevale.Progression.Levels;
using Mirevale.Stick.Skins;

namespace Mirevale.Gameplay;

/// <summary>The player's outfit, equipment and cheats in this level.</summary>
public partial class GameSystem
{
    const float Gravity = -9.81f;

    /// <summary>The time scale when there's no slow motion.</summary>
    public static float NormalTimeScale => CheatsController.Current.TimeScale;

    static DataContainerController_Game SavedProgress => Game.DataController;

    PlayerInventory Inventory => CurrentLevelInfo.Inventory;

    /// <summary>The weapon the level gives the player instead of the equipped one, if any. Unarmed players get a pistol if the level requires kills.</summary>
    public WeaponType? WeaponOverride => Inventory.ForcedWeapon.HasValue ? Inventory.ForcedWeapon.Value
        : SavedProgress.GetEquipedWeapon().Type == WeaponType.None && GetObjective(LevelObjectiveType.EnemiesKilled) != null ? WeaponType.Gun_0
        : null;

    public WeaponInfo? GetPlayerWeapon(out ProductVariantType variant)
    {
        WeaponInfo? weapon = WeaponOverride is { } forcedType ? Game.contentManager.WeaponInfos.Find(info => info.Type == forcedType) : SavedProgress.GetEquipedWeapon();
        variant = weapon == null ? ProductVariantType.None : SavedProgress.GetEquipedVariant(weapon.ProductId);
        return weapon;
    }

    public GadgetInfo? GetPlayerGadget() => Inventory.ForcedGadget.HasValue
        ? Game.contentManager.GadgetInfos.Find(info => info.Type == Inventory.ForcedGadget.Value)
        : SavedProgress.GetEquipedGadget();

    public SkinData GetPlayerSkin() => Inventory.ForcedSkin.HasValue
        ? Game.contentManager.SkinInfos.Find(info => info.Type == Inventory.ForcedSkin.Value)!.GetSkinData()
        : SavedProgress.GetEquipedSkin();

    public List<StuntInfoSO> GetEquipedStunts() => Inventory.ForcedStunts is { Count: > 0 } forcedStunts
        ? Game.contentManager.StuntInfos.FindAll(stunt => forcedStunts.Contains(stunt.StuntName))
        : SavedProgress.GetEquipedStunts();

    public bool GetGameModeAllowsCheats() => LevelTypeInfo.AllowsCheats;

    /// <summary>Returns whether the player can cheat in this level. Cheats only work in levels the player has already beaten.</summary>
    public bool CanUseCheatsOnCurrentLevel() => GetGameModeAllowsCheats() && LevelManager.Inst.GetLevelData(CurrentLevelInfo.Id).Wins > 0;

    /// <summary>Applies the player's cheats, or turns them off permanently if this level doesn't allow them.</summary>
    void InitCheats()
    {
        this.Observe(SavedProgress.OnCheatsChanged, ApplyCheats);
        Own(new DisposableAction(static () => Physics.Gravity = new(0, Gravity)));   // reset on exit, because the next level creates its vehicles before applying cheats
        SavedProgress.EnableCheats(SavedProgress.GetCheats().Enabled && CanUseCheatsOnCurrentLevel());
    }

    void ApplyCheats()
    {
        CheatsData cheats = CheatsController.Current;
        Physics.Gravity = new(0, cheats.Gravity ? Gravity : 0);
        Clock.BaseScale = cheats.TimeScale;
        if (cheats.Mutations)
            _enemies.ForEach(static enemy => enemy.controller.ApplyMutations());
    }
}
