using Mirevale.Unused.Numbers;

namespace Mirevale.Unused.Effects;

/// <summary>Scales a shadow on the ground according to the height of the limb above it.</summary>
[Order(UpdateOrder)]
public class ShadowToStickScaler : Component
{
    const int UpdateOrder = 50;   // execution order

    public SceneObject TargetLimb;

    /// <summary>Maps the limb's height to the shadow's change in size. 0.5 means 50 % larger.</summary>
    public MinMaxMap ScaleChange;

    Vector2 _startScale;

    protected override void OnCreated() => _startScale = Object.Scale;

    protected override void OnLateFrame() => Object.Scale = _startScale * (1 + ScaleChange.Lerp(TargetLimb.LocalPosition.Y));
}
