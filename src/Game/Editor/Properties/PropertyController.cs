using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties;

/// <summary>A row that shows a property of all selected objects, and changes it in all of them.</summary>
public abstract class PropertyController : Component
{
    const float FontSize = 17;

    public Label LabelText;

    /// <summary>The class of the properties that it shows.</summary>
    public abstract Type PropertyType { get; }

    /// <summary>The row for properties of this class.</summary>
    public static PropertyController Create(Property property, SceneObject parent) =>
        Game.contentManager.PropertyControllers.Find(controller => controller.PropertyType == property.GetType())!.Object.Template!.Create<PropertyController>(parent);

    /// <summary>Whether it makes sense at the moment.</summary>
    public abstract bool IsShown { get; }

    /// <summary>One for each object, in the order of their selection.</summary>
    public abstract void Draw(IReadOnlyList<Property> models);

    /// <summary>Shows the values as they are.</summary>
    public abstract void Refresh();

    protected static string Mixed => MFormat.Localize("Mixed");

    /// <param name="text">Null if the objects differ.</param>
    protected static void SetFieldText(TextField field, string? text)
    {
        field.SetQuietly(text ?? "");
        field.Placeholder.Text = text == null ? Mixed : "";
    }

    /// <summary>Shows what is chosen, and leads to the choice.</summary>
    protected static MButton CreateSelectButton(string icon = "")
    {
        MButton button = UiKit.Button(icon: icon).Sized(height: 52);
        button.Text!.FontSize = FontSize;
        return button;
    }

    /// <summary>Its name, and below or beside it what changes it.</summary>
    protected static SceneObject Build(PropertyController row, Element control, bool isWide = false)
    {
        row.LabelText = UiKit.Line().Wrapped();
        row.LabelText.FontSize = FontSize;
        SceneObject root = isWide ? UiKit.Column(row.LabelText, control) : UiKit.Row(row.LabelText.Growing(), control);
        if (root.Get<Column>() is { } column)
            column.Spacing = 4;
        root.Add(row);
        return root;
    }
}
