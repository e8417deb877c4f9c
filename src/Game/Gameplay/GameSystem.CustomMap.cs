using Mirevale.Data.Records;
using Mirevale.Gameplay.Stages;
using Mirevale.Maps;
using Mirevale.Maps.ObjectTypes.Triggers;
using Mirevale.Maps.Storage;
using Mirevale.Progression.Levels;

namespace Mirevale.Gameplay;

/// <summary>Loads and sets up player-made maps.</summary>
public partial class GameSystem
{
    /// <summary>The player-made map being played, or null in built-in levels.</summary>
    public Map? Map { get; private set; }

    public MapController? MapController { get; private set; }

    /// <summary>The player's saved progress in this player-made map, or null in built-in levels.</summary>
    public OnlineLevelData? MapRecord => CurrentLevelInfo is { levelType: LevelType.CustomMap, MapFileId: { } map } ? Game.DataController.GetOnlineLevelData(map) : null;

    async Task LoadCustomMap(MapLoadArgs args)
    {
        Map = Scenes.First<Map>()!;
        Map.Init();
        MapController = MapManager.inst.MapControllers.Find(map => map.Model.Meta.FileId == args.FileId) ?? throw new FileNotFoundException($"There is no map {args.FileId}.");
        await MapController.Meta.LoadFromFile();
        await MapController.Content.LoadFromFile();
        await MapController.Config.LoadFromFile();
        CreateCustomMapLevelInfo(MapController.Config.Value, MapController.Meta.Value);
        Clock.Pause(this);
        try
        {
            await Map.Deserialize(MapController.Content.Value);
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            _log.Error($"Error deserializing map content!\n{e}");
        }
        finally
        {
            Clock.Resume(this);
        }
        MO_UserProp.SplitDuplicates(Map.Objects.OfType<MO_UserProp>(), MapRecord!.Props);
        if (Scenes.First<StageController>() == null)
            throw new InvalidDataException(MFormat.Localize("Map.NoStart"));
        Scenes.First<MapSurroundings>()!.FitToMap(Map, levelController.Parallax!);
    }

    /// <summary>Copies the map's rules into the level info that all player-made maps share.</summary>
    void CreateCustomMapLevelInfo(ConfigModel config, MetaModel meta)
    {
        LevelInfo level = CurrentLevelInfo;
        level.MapFileId = $"{meta.FileId}";
        level.maxLifes = config.MaxLives;
        level.modificators.enemyStickmanHealthMod = config.EnemyHealthMod / 100;
        level.modificators.PlayerMaxHealthMultiplier = config.PlayerHealthMod / 100;
        level.Inventory.ForcedWeapon = new(config.AllowedWeapon != WeaponType.Any, config.AllowedWeapon);
        level.Inventory.ForcedGadget = new(config.AllowedGadget != GadgetType.Any, config.AllowedGadget);
        level.Inventory.ForcedStunts = config.OnlyAllowedStunts ? config.AllowedStunts : [];
        (level.hasTimeLimit, level.timeLimit) = (config.HasTimeLimit, Utils.ToSafeFloat(config.TimeLimit, new ConfigModel().TimeLimit));
    }
}
