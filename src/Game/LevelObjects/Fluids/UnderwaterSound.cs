using Korvo.Audio;

namespace Mirevale.LevelObjects.Fluids;

/// <summary>Muffles all sounds while the player's head is underwater.</summary>
public class UnderwaterSound : Component
{
    const float MinDepth = 0.25f;   // metres, so sounds aren't muffled while the player floats

    public Fluid Fluid;

    bool _isUnderwater;

    protected override void OnFrame() => SetUnderwater(SController.PlayerFigure is { } player && IsSubmerged(player.GetVisibleLimbs().GetLimb("head")!.GetTransform().Position));

    protected override void OnDisabled() => SetUnderwater(false);

    bool IsSubmerged(Vector2 head) => head.Y < Fluid.FluidTopLevel - MinDepth && Fluid.FluidCollider.Contains(head);

    void SetUnderwater(bool isUnderwater)
    {
        if (isUnderwater == _isUnderwater)
            return;
        _isUnderwater = isUnderwater;
        AudioManager.Instance.SetUnderwater(isUnderwater);
    }
}
