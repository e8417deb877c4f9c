namespace Mirevale.Workshop.MapPage;

/// <summary>Stands in the place of the yellow button, and fills until the map is there.</summary>
public class DownloadProgressbar : Component
{
    public Image Fill;
    public OutlinedText ShareText, BytesText;

    /// <param name="value">From 0 to 1.</param>
    public void Set(float value, string share, string bytes)
    {
        Fill.Get<UiRect>()!.AnchorHigh = new(Math.Clamp(value, 0, 1), 1);
        (ShareText.Text.Text, BytesText.Text.Text) = (share, bytes);
    }

    public void Enable(bool enable)
    {
        Set(0, "", "");
        Object.Active = enable;
    }

    internal static DownloadProgressbar Build()
    {
        var bar = new DownloadProgressbar { Fill = UiKit.PanelImage("window"), ShareText = UiKit.OutlinedTitle(size: 34).Centered(), BytesText = UiKit.OutlinedTitle(size: 20).Centered() };
        bar.Fill.Color = Palette.Sun;
        _ = new SceneObject("progress", active: false)
        {
            UiRect.Fill(), bar, UiKit.PanelImage("card"), new SceneObject("way") { UiRect.Fill(4), new SceneObject("fill") { UiRect.Fill(), bar.Fill } },
            new SceneObject("texts") { UiRect.Fill(), new Column { Align = Anchor.Center }, bar.ShareText.Sized(height: 44).Object, bar.BytesText.Sized(height: 28).Object },
        };
        return bar;
    }
}
