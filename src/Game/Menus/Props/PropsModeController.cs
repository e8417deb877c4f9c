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

/// <summary>While the player waits for his start, he may put props into the level: he taps a place and picks one.</summary>
public class PropsModeController : Component
{
    /// <summary>How near a tap must be, as a share of half the view's height.</summary>
    const float TapRadius = 0.3f;

    /// <summary>The view of all places is wider than they need: their markers and the button want room.</summary>
    const float Margin = 1.2f;

    /// <summary>The view of a single place: half its height, and how far its middle lies above the ground.</summary>
    const float CloseSize = 4.5f, CloseHeight = 1.6f;

    /// <summary>A prop falls onto its place from so high, in so many seconds, and is looked at for a moment.</summary>
    const float DropHeight = 3, DropTime = 0.22f, LookTime = 0.7f;

    /// <summary>All that is seen only in this mode.</summary>
    public SceneObject Root;
    public AudioInfoSO PlacePropSound;

    /// <summary>From the place where a prop has just been put.</summary>
    Routine? _returnRoutine;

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
            Choose(spawnPoint);
    }

    static PropSpawnPoint? FindSpawnPoint(Vector2 pixel)
    {
        CameraFollow camera = CameraFollow.inst!;
        return Props.FindSpawnPointInRadius(camera.ScreenToWorld(pixel), TapRadius * camera.cam.Size);
    }

    void Choose(PropSpawnPoint spawnPoint)
    {
        _returnRoutine?.Stop();
        CameraFollow.inst!.SetCameraState(new CameraState { center = spawnPoint.Object.Position + new Vector2(0, CloseHeight), size = CloseSize });
        var screen = new PropsScreenData { CurrentProp = FindRecord(spawnPoint)?.Type ?? PropType.None, OnPickEvent = prop => Pick(spawnPoint, prop) };
        ScreenManager.inst.Create(screen)!.State.OnChanged += (_, state) =>
        {
            if (state == UIContainerState.IsClosed && this.Exists())
                _returnRoutine = this.Wait(ShowAllSpawnPoints, LookTime);
        };
    }

    void Pick(PropSpawnPoint spawnPoint, PropSO prop)
    {
        MapProp record = FindRecord(spawnPoint) ?? AddRecord(spawnPoint);
        record.Type = prop.Type;
        Props.SpawnProp(spawnPoint.Index, prop);
        Game.Analytics.LogEventFromParameters("PickProp", new StatisticsParam("PropType", $"{prop.Type}"));
        DropIn(spawnPoint);
    }

    void DropIn(PropSpawnPoint spawnPoint)
    {
        SceneObject prop = spawnPoint.CurrentProp!.Object;
        Vector2 ground = prop.Position;
        prop.Position += new Vector2(0, DropHeight);
        prop.TweenPosition(ground, DropTime).With(Ease.InQuad).Then(() =>
        {
            AudioManager.Instance.Play2D(PlacePropSound);
            EffectsManager.instance.SummonParticle<DustParticle>(spawnPoint.Object.Position, 90);
        });
    }

    /// <summary>The one that counts when the level is loaded.</summary>
    static MapProp? FindRecord(PropSpawnPoint spawnPoint) => Props.GetMapProps().FindLast(record => record.SpawnpointId == spawnPoint.Index);

    static MapProp AddRecord(PropSpawnPoint spawnPoint)
    {
        var record = new MapProp { SpawnpointId = spawnPoint.Index };
        Props.GetMapProps().Add(record);
        return record;
    }

    void ShowAllSpawnPoints()
    {
        if (!IsEnabled)
            return;
        Props.GetCameraPositionAndSize(out Vector2 middle, out float size);
        CameraFollow.inst!.SetCameraState(new CameraState { center = middle, size = size * Margin });
    }

    /// <summary>The camera turns back only when it has arrived. By then the player may be choosing again.</summary>
    IEnumerator<After> FollowPlayer()
    {
        while (!IsEnabled && !CameraFollow.inst!.ReturnFromCameraState())
            yield return After.Frame;
    }
}
