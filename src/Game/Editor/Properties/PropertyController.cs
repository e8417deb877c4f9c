using Mirevale.Maps.Properties;

namespace Mirevale.Editor.Properties;

/// <summary>A row that shows a property of the selected objects and edits it in all of them.</summary>
public abstract class PropertyController : Component
{
    const float FontSize = 17;

    public Label LabelText;

    /// <summary>The type of property this row is for.</summary>
    public abstract Type PropertyType { get; }

    /// <summary>Creates the row for a type of property.</summary>
    public static PropertyController Create(Property property, SceneObject parent) =>
        Game.contentManager.PropertyControllers.Find(controller => controller.PropertyType == property.GetType())!.Object.Template!.Create<PropertyController>(parent);

    /// <summary>Whether the row should currently be visible.</summary>
    public abstract bool IsShown { get; }

    /// <summary>Shows a property. <paramref name="models"/> has one entry per selected object.</summary>
    public abstract void Draw(IReadOnlyList<Property> models);

    /// <summary>Updates the displayed values.</summary>
    public abstract void Refresh();

    protected static string MixedText => MFormat.Localize("Mixed");

    /// <param name="text">The text to show, or null if the objects' values differ.</param>
    protected static void SetFieldText(TextField field, string? text)
    {
        field.SetWithoutNotify(text ?? "");
        field.Placeholder.Text = text == null ? MixedText : "";
    }

    /// <summary>Creates a button that shows the current choice and lets the player change it.</summary>
    protected static MButton CreateSelectButton(string icon = "")
    {
        MButton button = UiKit.Button(icon: icon).Sized(height: 52);
        button.Text!.FontSize = FontSize;
        return button;
    }

    /// <summary>Creates the row: the property's name, and the control for editing it below or beside the name.</summary>
    protected static SceneObject BuildRow(PropertyController row, UiElement control, bool isWide = false)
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
