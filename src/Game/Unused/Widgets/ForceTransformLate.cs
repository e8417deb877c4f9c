namespace Mirevale.Unused.Widgets;

/// <summary>Keeps one object at the position of another, after everything else has moved.</summary>
public class ForceTransformLate : Component
{
    public SceneObject Target;
    public SceneObject Destination;

    protected override void OnLateFrame() => Target.Position = Destination.Position;
}
