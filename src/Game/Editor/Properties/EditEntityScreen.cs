using Mirevale.Maps;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Properties;
using Mirevale.Ui.Layout;

namespace Mirevale.Editor.Properties;

/// <summary>Beside the map: what can be changed about the selected objects. Once open it follows the selection until it is closed.</summary>
public class EditEntityScreen : Component
{
    /// <summary>So much of the map it hides on the right.</summary>
    internal const float Width = 320;

    public MButton CloseButton;
    public Label TitleText;
    public SceneObject PropertiesContainer;

    readonly List<PropertyController> _controllers = [];

    /// <summary>The player wants to see it, whatever is selected.</summary>
    bool _isOpen;
    MapObject[] _shownObjects = [];

    static ReactiveList<MapObject> Selected => Map.inst!.Selected;

    /// <summary>Whether there is anything to change.</summary>
    public static bool HasProperties => Selected.Count > 0 && SharedProperties.Any(static property => property.Display);

    static bool AreSameType => Selected.List.All(static o => o.Info == Selected[0].Info);

    /// <summary>Those of the first object that all the others have too, of whatever kind they are.</summary>
    static IEnumerable<Property> SharedProperties => AreSameType ? Selected[0].Properties : Selected[0].Properties.Where(static property => Selected.List.All(o => FindMatchingProperty(o, property) != null));

    public void Toggle() => _isOpen = !(_isOpen && HasProperties);

    public void Init()
    {
        CloseButton.OnClickEvent += () => _isOpen = false;
        Map.inst!.Commands!.OnChanged += Refresh;
        Own(new DisposableAction(() => Map.inst.Commands.OnChanged -= Refresh));
    }

    public void Tick()
    {
        bool isShown = _isOpen && HasProperties && !MapEditor.inst.IsPlacing;   // it would lie where the player may want to put that
        Object.Active = isShown;
        if (!isShown)
            _shownObjects = [];
        else if (!_shownObjects.SequenceEqual(Selected.List))
            Draw([.. Selected.List]);
    }

    void Draw(MapObject[] entities)
    {
        _shownObjects = entities;
        TitleText.Text = MFormat.Localize(AreSameType ? entities[0].Info.NameLKey : "EditorCommand.Properties");
        TextField.Focused?.End();   // what was typed is for the objects that were selected
        PropertiesContainer.DestroyAllChildren();
        _controllers.Clear();
        foreach (Property property in SharedProperties)
        {
            PropertyController row = PropertyController.Create(property, PropertiesContainer);
            row.Draw([.. entities.Select(o => FindMatchingProperty(o, property)!)]);
            _controllers.Add(row);
        }
        Refresh();
    }

    static Property? FindMatchingProperty(MapObject o, Property property)
    {
        for (int i = 0; i < o.Properties.Count; i++)
            if (o.Properties[i].Name == property.Name && o.Properties[i].GetType() == property.GetType())
                return o.Properties[i];
        return null;
    }

    /// <summary>What one value means may depend on another.</summary>
    void Refresh()
    {
        if (_shownObjects.Length == 0 || !Array.TrueForAll(_shownObjects, static o => o.Exists()))
            return;
        foreach (PropertyController row in _controllers)
        {
            row.Object.Active = row.IsShown;
            row.Refresh();
        }
    }

    /// <summary>As tall as its rows, down to the palette.</summary>
    internal static EditEntityScreen Build(float paletteHeight)
    {
        var screen = new EditEntityScreen { CloseButton = UiKit.CloseButton(), TitleText = UiKit.Line().Wrapped(), PropertiesContainer = UiKit.List().FitToContent() };
        _ = new SceneObject("properties", active: false)
        {
            screen, CreateRect(100), new PortraitRect(CreateRect(160)), new Column(),   // there the map's name stands above it
            new SceneObject("panel")
            {
                new LayoutSize(), UiKit.PanelImage("panel"), new Column(),
                new SceneObject("header") { new LayoutSize(height: 60), new Row { Padding = new(20, 0, 6, 6), Spacing = 8 }, screen.TitleText.Growing().Object, screen.CloseButton.Object },
                new SceneObject("body") { new Column { Padding = new(20, 22, 26, 14) }, ((Element)screen.PropertiesContainer).Object }.Growing(),
            },
        };
        return screen;

        UiRect CreateRect(float fromTop) => new() { AnchorLow = Anchor.BottomRight, AnchorHigh = Anchor.TopRight, OffsetLow = new(-Width, paletteHeight + 20), OffsetHigh = new(-20, -fromTop) };
    }
}
