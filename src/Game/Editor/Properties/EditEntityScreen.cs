using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;
using Mirevale.Ui.Layout;

namespace Mirevale.Editor.Properties;

/// <summary>The panel for editing the selected objects' properties. Once opened, it follows the selection until the player closes it.</summary>
public class EditEntityScreen : Component
{
    internal const float Width = 320;   // how much of the map the panel covers on the right

    public MButton CloseButton;
    public Label TitleText;
    public SceneObject PropertiesContainer;

    readonly List<PropertyController> _controllers = [];

    /// <summary>Whether the player has opened the panel. It's still hidden if the selection has no properties.</summary>
    bool _isOpen;
    MapObject[] _shownObjects = [];

    static ReactiveList<MapObject> Selected => Map.inst!.Selected;

    /// <summary>Whether the selection has any properties the player can edit.</summary>
    public static bool HasProperties => Selected.Count > 0 && SharedProperties.Any(static property => property.Display);

    static bool AreSameType => Selected.List.All(static mapObject => mapObject.Info == Selected[0].Info);

    /// <summary>The properties all selected objects have in common, even if they are of different types.</summary>
    static IEnumerable<Property> SharedProperties => AreSameType ? Selected[0].Properties : Selected[0].Properties.Where(static property => Selected.List.All(mapObject => FindMatchingProperty(mapObject, property) != null));

    public void Toggle() => _isOpen = !(_isOpen && HasProperties);

    public void Init()
    {
        CloseButton.OnClickEvent += () => _isOpen = false;
        Map.inst!.Commands!.OnChanged += Refresh;
        Own(new DisposableAction(() => Map.inst.Commands.OnChanged -= Refresh));
    }

    public void Tick()
    {
        bool isShown = _isOpen && HasProperties && !MapEditor.inst.IsPlacing;   // otherwise, the panel could cover the spot where the player wants to place a new object
        Object.Active = isShown;
        if (!isShown)
            _shownObjects = [];
        else if (!_shownObjects.SequenceEqual(Selected.List))
            Draw([.. Selected.List]);
    }

    void Draw(MapObject[] objects)
    {
        _shownObjects = objects;
        TitleText.Text = MFormat.Localize(AreSameType ? objects[0].Info.NameLKey : "EditorCommand.Properties");
        TextField.Focused?.EndEditing();   // apply any text the player is still typing to the previous selection
        PropertiesContainer.DestroyAllChildren();
        _controllers.Clear();
        foreach (Property property in SharedProperties)
        {
            PropertyController row = PropertyController.Create(property, PropertiesContainer);
            row.Draw([.. objects.Select(mapObject => FindMatchingProperty(mapObject, property)!)]);
            _controllers.Add(row);
        }
        Refresh();
    }

    static Property? FindMatchingProperty(MapObject mapObject, Property property)
    {
        for (int i = 0; i < mapObject.Properties.Count; i++)
            if (mapObject.Properties[i].Name == property.Name && mapObject.Properties[i].GetType() == property.GetType())
                return mapObject.Properties[i];
        return null;
    }

    /// <summary>Updates all rows, because changing one property can affect the others.</summary>
    void Refresh()
    {
        if (_shownObjects.Length == 0 || !Array.TrueForAll(_shownObjects, static mapObject => mapObject.Exists()))
            return;
        foreach (PropertyController row in _controllers)
        {
            row.Object.Active = row.IsShown;
            row.Refresh();
        }
    }

    /// <summary>Creates the panel. It's as tall as its rows but never covers the palette.</summary>
    internal static EditEntityScreen Build(float paletteHeight)
    {
        var screen = new EditEntityScreen { CloseButton = UiKit.CloseButton(), TitleText = UiKit.Line().Wrapped(), PropertiesContainer = UiKit.List().FitToContent() };
        _ = new SceneObject("properties", active: false)
        {
            screen, CreateRect(100), new PortraitRect(CreateRect(160)), new Column(),   // in portrait, below the map's name
            new SceneObject("panel")
            {
                new LayoutSize(), UiKit.PanelImage("panel"), new Column(),
                new SceneObject("header") { new LayoutSize(height: 60), new Row { Padding = new(20, 0, 6, 6), Spacing = 8 }, screen.TitleText.Growing().Object, screen.CloseButton.Object },
                new SceneObject("body") { new Column { Padding = new(20, 22, 26, 14) }, ((UiElement)screen.PropertiesContainer).Object }.Growing(),
            },
        };
        return screen;

        UiRect CreateRect(float fromTop) => new() { AnchorLow = Anchor.BottomRight, AnchorHigh = Anchor.TopRight, OffsetLow = new(-Width, paletteHeight + 20), OffsetHigh = new(-20, -fromTop) };
    }
}
