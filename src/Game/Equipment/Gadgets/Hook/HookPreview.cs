using Mirevale.Gameplay.Cameras;

namespace Mirevale.Equipment.Gadgets.Hook;

/// <summary>Shows the hook on the figure's back, and a ring where the claw would latch on. While there is no ring, the hook can't be used.</summary>
public class HookPreview : GadgetPreviewBasic
{
    const int SearchInterval = 3;   // frames between searches while there is no target, because failed searches are slow

    public SceneObject Ring;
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
