using Mirevale.Ui.Layout;

namespace Mirevale.Ui.Screens.Selection;

/// <summary>Shows one option of the selection dialog.</summary>
public abstract class SelectionOptionButton : Component
{
    public MButton Button;

    /// <summary>How the dialog arranges such buttons.</summary>
    public GridLayoutFitterArgs GridLayoutArgs = new();

    protected ISelectableOption Option { get; private set; }

    /// <summary>The class of the options that it can show.</summary>
    public abstract Type OptionType { get; }

    public void Draw(ISelectableOption option, Action<ISelectableOption> onClick)
    {
        Option = option;
        Button.OnClickEvent += () => onClick(Option);
        OnDraw();
    }

    public virtual void Select(bool select)
    {
    }

    protected abstract void OnDraw();
}
