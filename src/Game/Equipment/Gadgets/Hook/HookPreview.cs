using Mirevale.Gameplay.Cameras;

namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>Also shows what he would bite if he shot now. Without the ring there is no shot.</summary>
public class HookPreview : GadgetPreviewBasic
{
    /// <summary>In frames. The search that finds nothing takes longest.</summary>
    const int SearchInterval = 3;

    public SceneObject Ring;

    /// <summary>Of the hook itself.</summary>
    public Template HookTemplate;

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (!Ring.Active && Clock.Frame % SearchInterval != 0)
            return;
        HookController hook = HookTemplate.Sample.Get<HookController>()!;
        RayHit hit = default;
        Ring.Active = Stick is { IsPlayer: true } && Stick.Get<SpecialEquipmentHolder>()!.CanUse && hook.CanEquip(Stick, out hit);
        if (!Ring.Active)
            return;
        Ring.Position = hit.Point;
        if (!CameraFollow.hasInstanceSafe)
            return;
        CameraFollow.inst!.PointOfInterest = hit.Point;
        Ring.Scale = new(CameraFollow.inst.cam.Size / CameraFollow.defaultCamSize);
    }
}
