using Mirevale.Data.Records;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Progression.Levels;

namespace Mirevale.LevelObjects.Props;

/// <summary>Puts the props the player has chosen into the level, and activates them when play begins.</summary>
public class PropSystem : Component, ISceneValidatable
{
    public float shineDuration = 1,   // seconds for the shine to cross a marker, real time
        shineTimeout = 2;   // seconds between two shines, real time

    PropSpawnPoint[] _spawnPoints = [];
    LevelController _levelController;

    public int SpawnpointsCount => _spawnPoints.Length;

    public void Init(LevelController levelController)
    {
        _levelController = levelController;
        _spawnPoints = [.. Scenes.All<PropSpawnPoint>().OrderBy(static spawnPoint => spawnPoint.Index)];
        foreach (MapProp savedProp in GetMapProps())
            if (Game.contentManager.PropInfos.Find(prop => prop.Type == savedProp.Type) is { } info)
                SpawnProp(savedProp.SpawnpointId, info);
        ShowSpawnpoints(false);
    }

    /// <summary>Makes a shine sweep across all visible markers at regular intervals.</summary>
    public void Tick()
    {
        float percent = ((float)(Clock.RealNow % (shineTimeout + shineDuration)) - shineTimeout) / shineDuration;
        foreach (PropSpawnPoint spawnPoint in _spawnPoints)
            if (spawnPoint.Icon.Object.Active)
                spawnPoint.Shine.SetPercent(Math.Max(0, percent));
    }

    /// <summary>Returns this level's saved props. The list is part of the save, so changing it changes the save.</summary>
    public List<MapProp> GetMapProps() => GameSystem.inst.MapRecord?.Props ?? LevelManager.Inst.GetLevelData(_levelController.LevelInfo.Id).Props;

    /// <summary>Creates a prop at the given spawn point, replacing any existing one.</summary>
    public void SpawnProp(int index, PropSO info)
    {
        foreach (PropSpawnPoint spawnPoint in _spawnPoints)
        {
            if (spawnPoint.Index != index)
                continue;
            spawnPoint.CurrentProp?.Object.Destroy();
            BaseProp sample = info.TemplateRef.Asset!.Sample.Get<BaseProp>()!;
            spawnPoint.CurrentProp = Spawn(info, spawnPoint.Object.ToWorld(-sample.SpawnAnchor), spawnPoint.Object.Angle - sample.SpawnRotation, spawnPoint.Object.Mirrored);
        }
    }

    /// <summary>Adds a prop during play without saving it.</summary>
    public BaseProp SpawnPropAtRuntime(PropSO info, Vector2 position)
    {
        BaseProp prop = Spawn(info, position);
        prop.OnGameStart();
        return prop;
    }

    public void ShowSpawnpoints(bool show)
    {
        foreach (PropSpawnPoint spawnPoint in _spawnPoints)
            spawnPoint.Icon.Object.Active = show;
    }

    /// <summary>Activates all props that haven't been destroyed yet.</summary>
    public void OnGameStart()
    {
        foreach (PropSpawnPoint spawnPoint in _spawnPoints)
            if (spawnPoint.CurrentProp.Exists())
                spawnPoint.CurrentProp.OnGameStart();
    }

    /// <summary>Returns the nearest spawn point within the radius, or null.</summary>
    public PropSpawnPoint? FindSpawnPointInRadius(Vector2 point, float radius) =>
        _spawnPoints.Where(spawnPoint => Vector2.Distance(spawnPoint.Object.Position, point) <= radius).MinBy(spawnPoint => Vector2.Distance(spawnPoint.Object.Position, point));

    /// <summary>Returns the closest camera view that shows all spawn points and the current stage.</summary>
    public void GetCameraPositionAndSize(out Vector2 position, out float size)
    {
        Vector2 stagePosition = _levelController.CurrentStage.Value!.Object.Position;
        Box bounds = _spawnPoints.Select(static spawnPoint => spawnPoint.Object.Position).Append(stagePosition).Select(static point => Box.FromCenter(point, new(2))).Aggregate(static (bounds, spawnPoint) => bounds.Union(spawnPoint));
        Camera camera = CameraFollow.inst!.cam;
        (position, size) = (bounds.Center, Math.Max(bounds.Size.Y / 2, camera.Size * bounds.Size.X / camera.View.Size.X));
    }

    IEnumerable<string> ISceneValidatable.ValidateIn(string name, IReadOnlyList<SceneObject> scene)
    {
        if (LevelInfo.IsNumbered(name) && scene.Find<PropSpawnPoint>().Count == 0)
            yield return "The level has no places for props.";
    }

    BaseProp Spawn(PropSO info, Vector2 position, float angle = 0, bool flipped = false)
    {
        SceneObject item = info.TemplateRef.Asset!.Build();
        (item.LocalPosition, item.LocalAngle, item.Flipped) = (position, angle, flipped);
        var prop = Object.Scene!.Add(item).Get<BaseProp>()!;
        prop.Setup(info);
        prop.InitBeforeGame();
        return prop;
    }
}
