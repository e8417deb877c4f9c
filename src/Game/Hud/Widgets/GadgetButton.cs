using Mirevale.Economy.Products;

namespace Mirevale.Hud.Widgets;

/// <summary>Shows the player's gadget, and how often he may still use it.</summary>
public class GadgetButton : Component
{
    public MButton Button;

    /// <summary>Whoever has none has no button for it.</summary>
    public void Draw(GadgetInfo? gadget)
    {
        Button.EnableRootGO(gadget is not (null or { Type: GadgetType.None }));
        Button.SetIcon(gadget?.Icon);
    }

    public void SetUseCount(int useCount)
    {
        Button.Text!.Text = $"{useCount}";
        Button.SetInteractiable(useCount > 0);
    }
}
