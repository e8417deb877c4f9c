using Mirevale.Effects.Bursts;
using Mirevale.Equipment.Vehicles;
using Mirevale.Stick.Outfits;

namespace Mirevale.Menus.Preview;

/// <summary>Handles vehicles, stunts and reactions.</summary>
public partial class StickPreview
{
    const float HopInterval = 2,   // seconds (real time) from one hop to the next
        HopTime = 0.9f;   // seconds (real time) in the air
    const float HopHeight = 1;   // metres
    const float SquashedScale = 0.92f,   // as a fraction of the figure's height
        BounceTime = 0.25f;   // seconds, real time

    public SceneObject VehicleSpawnPoint;

    Vehicle? _vehicle;
    Routine? _hopRoutine;

    /// <summary>The hip's position and angle while the figure is standing, in world space.</summary>
    (Vector2 Position, float Angle) _standingPose;

    /// <summary>Repeats a stunt until the figure is told to do something else.</summary>
    public void PlayStunt(string stuntName)
    {
        StandUp();
        _hopRoutine = Run(RepeatStunt(stuntName));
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

    /// <summary>Removes the vehicle and puts the figure back on its feet.</summary>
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

    /// <summary>Makes the figure bounce in response to new equipment.</summary>
    public void Bounce()
    {
        if (_vehicle.Exists() || _hopRoutine != null)
            return;
        Tween.Stop(Skeleton);
        Tween.Value(Skeleton, SquashedScale, 1, BounceTime, Stretch).With(Ease.OutBack).InRealTime();
    }

    /// <summary>Kicks up some dust, as if the figure had jumped into its new outfit.</summary>
    public void EmitDust() => EffectsManager.instance.SummonParticle<DustParticle>(PreviewGroup.Position, 90);

    public void EmitConfetti() => FX.Particle("Confetti", _standingPose.Position + new Vector2(0, 0.6f), rotation: 90);

    /// <summary>Scales the figure's height, keeping its feet on the ground.</summary>
    void Stretch(float heightScale)
    {
        Skeleton.Object.Scale = new(2 - heightScale, heightScale);
        Skeleton.Object.Position = _standingPose.Position with { Y = float.Lerp(PreviewGroup.Position.Y, _standingPose.Position.Y, heightScale) };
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

    /// <summary>Makes the figure somersault in the stunt's pose over and over.</summary>
    IEnumerator<After> RepeatStunt(string stuntName)
    {
        while (true)
        {
            Skeleton.PlayStunt(stuntName, 0.2f);
            for (float time = 0; time < HopTime; time += Clock.RealDelta)
            {
                float progress = time / HopTime;
                Skeleton.Object.Position = _standingPose.Position + new Vector2(0, 4 * HopHeight * progress * (1 - progress));
                Skeleton.Object.Angle = _standingPose.Angle - 360 * Ease.InOutQuad.Evaluate(progress);
                yield return After.Frame;
            }
            (Skeleton.Object.Position, Skeleton.Object.Angle) = _standingPose;
            PlayRunIdleAnimation();
            yield return After.RealSeconds(HopInterval - HopTime);
        }
    }
}
