using Mirevale.Maps;
using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties;

public abstract class PropertyController<T, TModel> : PropertyController where TModel : Property<T>
{
    protected IReadOnlyList<TModel> Models { get; private set; } = [];

    protected TModel First => Models[0];

    protected bool AreValuesEqual => Models.All(model => EqualityComparer<T>.Default.Equals(model.Value, First.Value));

    public override Type PropertyType => typeof(TModel);

    public override bool IsShown => First.Display;

    public override void Draw(IReadOnlyList<Property> models)
    {
        Models = [.. models.Cast<TModel>()];
        LabelText.Text = MFormat.Localize(First.NameLKey);
        Refresh();
    }

    /// <summary>Edits the property in all selected objects as a single undo step.</summary>
    protected void Edit(Func<TModel, T> getValue)
    {
        using (Map.inst?.Commands?.BeginEdit())
            foreach (TModel model in Models)
                model.Value = getValue(model);
        Refresh();
    }
}
