namespace Mirevale.Ui.Layout;

/// <summary>Uses the object's row, and in an upright window its column.</summary>
public class TurningLine : Component
{
    protected override void OnCreated() => Choose();
    protected override void OnFrame() => Choose();

    void Choose() => (Get<Row>()!.Enabled, Get<Column>()!.Enabled) = (!App.IsPortrait, App.IsPortrait);
}
