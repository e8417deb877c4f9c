using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Vehicles;
using Mirevale.Stick.Outfits;

namespace Mirevale.Menus.Preview;

/// <summary>What it rides, and what it shows in the air.</summary>
public partial class StickPreview
{
    /// <summary>In real seconds: from one hop to the next, and in the air.</summary>
    const float HopInterval = 2, HopTime = 0.9f;

    const float HopHeight = 1;

    /// <summary>Of its height, and the real seconds until it has that again.</summary>
    const float SquashedHeight = 0.92f, SpringTime = 0.25f;

    public SceneObject VehicleSpawnPoint;

    Vehicle? _vehicle;
    Routine? _hopRoutine;

    /// <summary>Where its hip is when it stands, in the world.</summary>
    (Vector2 Position, float Angle) _standingPose;

    /// <summary>Again and again, until it is told to show something else.</summary>
    public void PlayStunt(string stuntName)
    {
        StandUp();
        _hopRoutine = Run(Hop(stuntName));
    }

    public void DrawVehicle(VehicleInfo info)
    {
        ClearVehicle();
        if (info.Template.Asset is not { } template)
            return;
        _vehicle = template.Create<Vehicle>(VehicleSpawnPoint);
        _vehicle.Setup(info);
        PreviewController.CopyToVehicle(PreviewController);
        _vehicle.MountStick(PreviewController, pose: null);
        _vehicle.LockAxis();
        DressRider();
        _vehicleBounds = RiderBounds.Union(ToStageBounds(_vehicle.GetBounds())).Union(MeasureRider());
        SetPreviewMode(PreviewMode.Vehicle);
    }

    /// <summary>It stands on its feet again.</summary>
    public void ClearVehicle()
    {
        StandUp();
        if (_vehicle.Exists())
        {
            _vehicle.ClearStick();
            _vehicle.Object.Destroy();
            PreviewController.SetState(SCState.animation);
            PreviewController.EnableSPhysicsObject(false);
            PreviewController.ShowSAnimationObjectGraphics(true);
            Skeleton.EnableAnimator(true);
        }
        _vehicle = null;
        SetPreviewMode(PreviewMode.Stick);
    }

    /// <summary>It has put on something else.</summary>
    public void Spring()
    {
        if (_vehicle.Exists() || _hopRoutine != null)
            return;
        Tween.Stop(Skeleton);
        Tween.Value(Skeleton, SquashedHeight, 1, SpringTime, Stretch).With(Ease.OutBack).InRealTime();
    }

    /// <summary>Dust under its feet, as after a hop into other clothes.</summary>
    public void EmitDust() => EffectsManager.instance.SummonParticle<DustParticle>(PreviewGroup.Position, 90);

    /// <summary>It has got something for good.</summary>
    public void Celebrate() => FX.Particle("Confetti", _standingPose.Position + new Vector2(0, 0.6f), rotation: 90);

    /// <summary>Its feet stay on the ground.</summary>
    void Stretch(float height)
    {
        Skeleton.Object.Scale = new(2 - height, height);
        Skeleton.Object.Position = _standingPose.Position with { Y = float.Lerp(PreviewGroup.Position.Y, _standingPose.Position.Y, height) };
    }

    void StandUp()
    {
        Tween.Stop(Skeleton);
        Stretch(1);
        _hopRoutine?.Stop();
        _hopRoutine = null;
        (Skeleton.Object.Position, Skeleton.Object.Angle) = _standingPose;
    }

    void DressRider() =>
        PreviewController.equipmentHolder.EquipOutfitItems(EquipTargetType.physics_model, PreviewController.physicsController, _currentSkin.ToOutfitItems());

    /// <summary>Up, once round forwards, and down on its feet.</summary>
    IEnumerator<After> Hop(string stuntName)
    {
        while (true)
        {
            Skeleton.PlayStunt(stuntName, 0.2f);
            for (float time = 0; time < HopTime; time += Clock.RealDelta)
            {
                float progress = time / HopTime;
                Skeleton.Object.Position = _standingPose.Position + new Vector2(0, 4 * HopHeight * progress * (1 - progress));
                Skeleton.Object.Angle = _standingPose.Angle - 360 * Ease.InOutQuad.At(progress);
                yield return After.Frame;
            }
            (Skeleton.Object.Position, Skeleton.Object.Angle) = _standingPose;
            PlayRunIdleAnimation();
            yield return After.RealSeconds(HopInterval - HopTime);
        }
    }
}
