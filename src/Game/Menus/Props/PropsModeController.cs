using Korvo.Audio;
using Mirevale.Data.Records;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud;
using Mirevale.LevelObjects.Props;
using Mirevale.Services.Ads;
using Mirevale.Services.Analytics;

namespace Mirevale.Menus.Props;

/// <summary>Lets the player place props before they start the level. They click a marked spot and pick a prop for it.</summary>
public class PropsModeController : Component
{
    const float TapRadius = 0.3f;   // as a fraction of half the view height
    const float Margin = 1.2f;   // leaves room around the spots for markers and buttons
    const float CloseUpSize = 4.5f,   // half the view height when looking at a single spot, in metres
        CloseUpHeight = 1.6f;   // how far above the ground the camera looks, in metres
    const float DropHeight = 3,   // metres
        DropTime = 0.22f, LingerTime = 0.7f;   // seconds

    public SceneObject Root;   // everything that's only visible in this mode
    public AudioInfoSO PlacePropSound;

    Routine? _returnRoutine;   // moves the camera back after the list of props has closed

    public bool IsEnabled => Root.ActiveInScene;

    static PropSystem Props => LevelController.instance.propSystem;

    public void Enable(bool enable)
    {
        Root.Active = enable;
        Props.ShowSpawnpoints(enable);
        GameUI.Inst.ShowBeforeGame(!enable);
        if (enable)
        {
            ShowAllSpawnPoints();
            AdManager.Inst.BannerPush(false);
        }
        else
        {
            Run(FollowPlayer());
            AdManager.Inst.BannerPop();
        }
    }

    protected override void OnFrame()
    {
        if (IsEnabled && Input.Pointer is { Pressed: true, IsOverUi: false } && FindSpawnPoint(Input.Pointer.Position) is { } spawnPoint)
            AskForProp(spawnPoint);
    }

    static PropSpawnPoint? FindSpawnPoint(Vector2 pixelPosition)
    {
        CameraFollow camera = CameraFollow.inst!;
        return Props.FindSpawnPointInRadius(camera.ScreenToWorld(pixelPosition), TapRadius * camera.cam.Size);
    }

    void AskForProp(PropSpawnPoint spawnPoint)
    {
        _returnRoutine?.Stop();
        CameraFollow.inst!.SetCameraState(new CameraState { center = spawnPoint.Object.Position + new Vector2(0, CloseUpHeight), size = CloseUpSize });
        var screen = new PropsScreenData { CurrentProp = FindSavedProp(spawnPoint)?.Type ?? PropType.None, OnPickEvent = prop => Pick(spawnPoint, prop) };
        ScreenManager.inst.Create(screen)!.State.OnChanged += (_, state) =>
        {
            if (state == UIContainerState.IsClosed && this.Exists())
                _returnRoutine = this.Wait(ShowAllSpawnPoints, LingerTime);
        };
    }

    void Pick(PropSpawnPoint spawnPoint, PropSO prop)
    {
        MapProp savedProp = FindSavedProp(spawnPoint) ?? AddSavedProp(spawnPoint);
        savedProp.Type = prop.Type;
        Props.SpawnProp(spawnPoint.Index, prop);
        Game.Analytics.LogEventFromParameters("PickProp", new StatisticsParam("PropType", $"{prop.Type}"));
        DropProp(spawnPoint);
    }

    void DropProp(PropSpawnPoint spawnPoint)
    {
        SceneObject prop = spawnPoint.CurrentProp!.Object;
        Vector2 groundPosition = prop.Position;
        prop.Position += new Vector2(0, DropHeight);
        prop.TweenPosition(groundPosition, DropTime).With(Ease.InQuad).Then(() =>
        {
            AudioManager.Instance.Play2D(PlacePropSound);
            EffectsManager.instance.SummonParticle<DustParticle>(spawnPoint.Object.Position, 90);
        });
    }

    /// <summary>Returns a spot's saved prop. If there are several, the last one counts, as it does when the level loads.</summary>
    static MapProp? FindSavedProp(PropSpawnPoint spawnPoint) => Props.GetMapProps().FindLast(savedProp => savedProp.SpawnpointId == spawnPoint.Index);

    static MapProp AddSavedProp(PropSpawnPoint spawnPoint)
    {
        var savedProp = new MapProp { SpawnpointId = spawnPoint.Index };
        Props.GetMapProps().Add(savedProp);
        return savedProp;
    }

    void ShowAllSpawnPoints()
    {
        if (!IsEnabled)
            return;
        Props.GetCameraPositionAndSize(out Vector2 center, out float size);
        CameraFollow.inst!.SetCameraState(new CameraState { center = center, size = size * Margin });
    }

    /// <summary>Returns the camera to the player once it has stopped moving, unless they go back to placing props first.</summary>
    IEnumerator<After> FollowPlayer()
    {
        while (!IsEnabled && !CameraFollow.inst!.ReturnFromCameraState())
            yield return After.Frame;
    }
}
