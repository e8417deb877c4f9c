namespace Mirevale.Ui.Screens.Selection;

/// <summary>An option that wraps a value.</summary>
public abstract class SelectableOption : ISelectableOption
{
    public abstract Type ValueType { get; }

    public abstract object? GetValue();

    public abstract void SetValue(object? value);
}
