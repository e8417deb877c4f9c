using Mirevale.Unused.Numbers;

namespace Mirevale.Unused.Effects;

/// <summary>Lets a shadow on the ground grow or shrink as a limb above it rises.</summary>
[Order(AfterPoses)]
public class ShadowToStickScaler : Component
{
    const int AfterPoses = 50;

    public SceneObject TargetLimb;

    /// <summary>From the limb's height to the change: 0.5 is half as large again.</summary>
    public MinMaxMap Change;

    Vector2 _startScale;

    protected override void OnCreated() => _startScale = Object.Scale;

    protected override void OnLateFrame() => Object.Scale = _startScale * (1 + Change.Lerp(TargetLimb.LocalPosition.Y));
}
