namespace Mirevale.Ui.Screens.Kit;

/// <summary>A tab defined in a data file.</summary>
public abstract class TabInfo : DataAsset
{
    internal static readonly Dictionary<Type, int> LastSelectedIndices = [];   // by type of tab

    public Sprite Icon;
    public int Order;
    public bool IsSelectable = true;
    public bool Enabled;

    public abstract string LKey { get; }

    [AtStart]
    static void ResetStatics() => LastSelectedIndices.Clear();
}
