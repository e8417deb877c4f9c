using Korvo.Audio;

namespace Mirevale.LevelObjects.Fluids;

/// <summary>All sounds dull while the player's head is in it.</summary>
public class UnderwaterSound : Component
{
    /// <summary>In metres: who floats still hears.</summary>
    const float LeastDepth = 0.25f;

    public Fluid Fluid;

    bool _isHeard;

    protected override void OnFrame() => Hear(SController.Played is { } player && Hides(player.GetVisibleLimbs().GetLimb("head")!.GetTransform().Position));

    protected override void OnDisabled() => Hear(false);

    bool Hides(Vector2 head) => head.Y < Fluid.FluidTopLevel - LeastDepth && Fluid.FluidCollider.Contains(head);

    void Hear(bool isUnder)
    {
        if (isUnder == _isHeard)
            return;
        _isHeard = isUnder;
        AudioManager.Instance.HearUnderWater(isUnder);
    }
}
