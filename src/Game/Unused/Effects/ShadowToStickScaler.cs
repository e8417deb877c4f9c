using Mirevale.Unused.Numbers;

namespace Mirevale.Unused.Effects;

/// <summary>Scales a shadow on the ground according to the height of the limb above it.</summary>
[Order(AfterPoses)]
public class ShadowToStickScaler : Component
{
    const int AfterPoses = 50;

    public SceneObject TargetLimb;

    /// <summary>The change in size for each height of the limb. 0.5 means 50 % larger.</summary>
    public MinMaxMap ScaleChange;

    Vector2 _startScale;

    protected override void OnCreated() => _startScale = Object.Scale;

    protected override void OnLateFrame() => Object.Scale = _startScale * (1 + ScaleChange.Lerp(TargetLimb.LocalPosition.Y));
}
