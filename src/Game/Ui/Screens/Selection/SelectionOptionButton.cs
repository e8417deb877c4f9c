using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Selection;

/// <summary>Shows one of the options in <see cref="SelectionScreen"/>.</summary>
public abstract class SelectionOptionButton : Component
{
    public MButton Button;
    public GridLayoutFitterArgs GridLayoutArgs = new();   // how to arrange these buttons

    protected ISelectableOption Option { get; private set; }

    /// <summary>The type of option this button can show.</summary>
    public abstract Type OptionType { get; }

    public void Draw(ISelectableOption option, Action<ISelectableOption> onClick)
    {
        Option = option;
        Button.AsSwitch().OnClickEvent += () => onClick(Option);
        OnDraw();
    }

    public virtual void Select(bool select)
    {
    }

    protected abstract void OnDraw();
}
