namespace Mirevale.Unused.Widgets;

/// <summary>Holds one thing at the place of another, after all else has moved.</summary>
public class ForceTransformLate : Component
{
    public SceneObject Target;
    public SceneObject Destination;

    protected override void OnLateFrame() => Target.Position = Destination.Position;
}
