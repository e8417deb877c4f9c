namespace Mirevale.Ui.Layout;

/// <summary>Uses the object's row, and in an upright window its column.</summary>
public class OrientationLayout : Component
{
    protected override void OnCreated() => ApplyOrientation();
    protected override void OnFrame() => ApplyOrientation();

    void ApplyOrientation() => (Get<Row>()!.Enabled, Get<Column>()!.Enabled) = (!App.IsPortrait, App.IsPortrait);
}
