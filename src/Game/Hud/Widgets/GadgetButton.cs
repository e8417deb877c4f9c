using Mirevale.Economy.Products;

namespace Mirevale.Hud.Widgets;

/// <summary>A button that shows the player's gadget and how many times it can still be used.</summary>
public class GadgetButton : Component
{
    public MButton Button;

    /// <summary>Shows the gadget's icon, or hides the button if the player has no gadget.</summary>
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
