namespace Mirevale.Menus;

/// <summary>Counts what the player has of a currency.</summary>
[NotBuilt]
public class CurrencyText : Component
{
    public CurrencyType CurrencyType;

    /// <summary>Whether a click leads to where more of it is earned.</summary>
    public bool ClickableToShop;
    public Label Text;
    public MButton Button;
    public SceneObject PlusIcon;
}
