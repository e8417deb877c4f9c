namespace Mirevale.Ui.Layout;

/// <summary>Uses the object's <see cref="Row"/> in landscape windows and its <see cref="Column"/> in portrait ones.</summary>
public class OrientationLayout : Component
{
    protected override void OnCreated() => ApplyOrientation();
    protected override void OnFrame() => ApplyOrientation();

    void ApplyOrientation() => (Get<Row>()!.Enabled, Get<Column>()!.Enabled) = (!App.IsPortrait, App.IsPortrait);
}
