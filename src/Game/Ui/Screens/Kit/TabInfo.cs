namespace Mirevale.Ui.Screens.Kit;

/// <summary>A tab that content describes.</summary>
public abstract class TabInfo : DataAsset
{
    /// <summary>Which was chosen last, for each kind of tabs.</summary>
    internal static readonly Dictionary<Type, int> LastSelected = [];

    public Sprite Icon;
    public int Order;
    public bool IsSelectable = true;
    public bool Enabled;

    public abstract string LKey { get; }

    [AtStart]
    static void ResetStatics() => LastSelected.Clear();
}
