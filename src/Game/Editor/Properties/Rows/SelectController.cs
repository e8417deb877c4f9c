using Mirevale.Maps.Properties;
using Mirevale.Ui.Screens.Selection;

namespace Mirevale.Editor.Properties.Rows;

/// <summary>A row with a button that shows the current choice and opens a dialog for changing it.</summary>
public abstract class SelectController<T, TModel> : PropertyController<T, TModel> where TModel : Property<T>
{
    public MButton SelectButton;

    protected abstract IReadOnlyList<object> Items { get; }

    /// <summary>Returns the item with this value, or null if there is none.</summary>
    protected abstract object? GetItem(T value);

    protected abstract T GetValue(object item);

    public override void Refresh()
    {
        ContentDisplayInfo display = AreValuesEqual && GetItem(First.Value) is { } item ? ContentDisplayInfo.From(item) : new(AreValuesEqual ? MFormat.Localize("Select") : MixedText, null);
        SelectButton.Text!.Text = display.Name;
        SelectButton.SetIcon(display.Icon);
    }

    protected override void OnCreated() => SelectButton.OnClickEvent += () =>
    {
        List<(object Item, ISelectableOption Option)> options = [.. Items.Select(static item => (item, ContentDisplayInfo.ToOption(item)))];
        ISelectableOption? current = options.Find(pair => pair.Item.Equals(GetItem(First.Value))).Option;
        ScreenManager.inst.Create(new SelectionScreenData
        {
            Title = LabelText.Text,
            Options = [.. options.Select(static pair => pair.Option)],
            DefaultOptions = current == null ? [] : [current],
            OnConfirmEvent = chosen => Edit(_ => GetValue(options.Find(pair => pair.Option == chosen[0]).Item)),
        });
    };

    protected static SceneObject BuildRow(SelectController<T, TModel> row)
    {
        row.SelectButton = CreateSelectButton("flag");
        return BuildRow(row, row.SelectButton, isWide: true);
    }
}
