namespace Mirevale.Workshop.MapPage;

/// <summary>Shows the progress of a map's download. Takes the place of the main button in the meantime.</summary>
public class DownloadProgressbar : Component
{
    public Image Fill;
    public OutlinedText PercentText, BytesText;

    /// <param name="value">The progress from 0 to 1.</param>
    public void Set(float value, string percent, string bytes)
    {
        Fill.Get<UiRect>()!.AnchorHigh = new(Math.Clamp(value, 0, 1), 1);
        (PercentText.Text.Text, BytesText.Text.Text) = (percent, bytes);
    }

    public void Enable(bool enable)
    {
        Set(0, "", "");
        Object.Active = enable;
    }

    internal static DownloadProgressbar Build()
    {
        var bar = new DownloadProgressbar { Fill = UiKit.PanelImage("window"), PercentText = UiKit.OutlinedTitle(size: 34).Centered(), BytesText = UiKit.OutlinedTitle(size: 20).Centered() };
        bar.Fill.Color = Palette.Sun;
        _ = new SceneObject("progress", active: false)
        {
            UiRect.Fill(), bar, UiKit.PanelImage("card"), new SceneObject("track") { UiRect.Fill(4), new SceneObject("fill") { UiRect.Fill(), bar.Fill } },
            new SceneObject("texts") { UiRect.Fill(), new Column { Align = Anchor.Center }, bar.PercentText.Sized(height: 44).Object, bar.BytesText.Sized(height: 28).Object },
        };
        return bar;
    }
}
