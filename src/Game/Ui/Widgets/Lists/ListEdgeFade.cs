using System.Runtime.InteropServices;

namespace Mirevale.Ui.Widgets.Lists;

/// <summary>Fades out one end of a horizontal list while there is more to scroll to at that end.</summary>
public class ListEdgeFade : Component, IVertexModifier
{
    public ScrollView View;
    public Image FadeImage;
    public bool IsStart;

    protected override void OnLateFrame()
    {
        float hiddenWidth = View.Content!.Get<UiRect>()!.Size.X - View.Get<UiRect>()!.Size.X;
        float hiddenBeyondEdge = hiddenWidth * (IsStart ? View.Position.X : 1 - View.Position.X);
        FadeImage.Color = Palette.Panel.Faded(Math.Clamp(hiddenBeyondEdge / Get<UiRect>()!.Size.X, 0, 1));
    }

    public void ModifyVertices(List<WideVertex> corners)
    {
        foreach (ref WideVertex innerCorner in CollectionsMarshal.AsSpan(corners).Slice(IsStart ? 2 : 0, 2))
            innerCorner.Color = 0;
    }
}
