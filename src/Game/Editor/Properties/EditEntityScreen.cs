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
    bool _isWanted;
    MapObject[] _shown = [];

    static ReactiveList<MapObject> Selected => Map.inst!.Selected;

    /// <summary>Whether there is anything to change.</summary>
    public static bool HasProperties => Selected.Count > 0 && Shared.Any(static property => property.Display);

    static bool AreAlike => Selected.List.All(static o => o.Info == Selected[0].Info);

    /// <summary>Those of the first object that all the others have too, of whatever kind they are.</summary>
    static IEnumerable<Property> Shared => AreAlike ? Selected[0].Properties : Selected[0].Properties.Where(static property => Selected.List.All(o => Same(o, property) != null));

    public void Toggle() => _isWanted = !(_isWanted && HasProperties);

    public void Init()
    {
        CloseButton.OnClickEvent += () => _isWanted = false;
        Map.inst!.Commands!.OnChanged += Refresh;
        Own(new AtEnd(() => Map.inst.Commands.OnChanged -= Refresh));
    }

    public void Tick()
    {
        bool isShown = _isWanted && HasProperties && !MapEditor.inst.IsPulling;   // it would lie where the player may want to put that
        Object.Active = isShown;
        if (!isShown)
            _shown = [];
        else if (!_shown.SequenceEqual(Selected.List))
            Draw([.. Selected.List]);
    }

    void Draw(MapObject[] entities)
    {
        _shown = entities;
        TitleText.Text = MFormat.Localize(AreAlike ? entities[0].Info.NameLKey : "EditorCommand.Properties");
        TextField.Focused?.End();   // what was typed is for the objects that were selected
        PropertiesContainer.DestroyAllChildren();
        _controllers.Clear();
        foreach (Property property in Shared)
        {
            PropertyController row = PropertyController.Create(property, PropertiesContainer);
            row.Draw([.. entities.Select(o => Same(o, property)!)]);
            _controllers.Add(row);
        }
        Refresh();
    }

    static Property? Same(MapObject o, Property property)
    {
        for (int i = 0; i < o.Properties.Count; i++)
            if (o.Properties[i].Name == property.Name && o.Properties[i].GetType() == property.GetType())
                return o.Properties[i];
        return null;
    }

    /// <summary>What one value means may depend on another.</summary>
    void Refresh()
    {
        if (_shown.Length == 0 || !Array.TrueForAll(_shown, static o => o.Exists()))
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
        var screen = new EditEntityScreen { CloseButton = Make.CloseButton(), TitleText = Make.Line().Wrapped(), PropertiesContainer = Make.List().Snug() };
        _ = new SceneObject("properties", active: false)
        {
            screen, Place(100), new UprightPlace(Place(160)), new Column(),   // there the map's name stands above it
            new SceneObject("panel")
            {
                new LayoutSize(), Make.Plate("panel"), new Column(),
                new SceneObject("header") { new LayoutSize(height: 60), new Row { Padding = new(20, 0, 6, 6), Spacing = 8 }, screen.TitleText.Growing().Object, screen.CloseButton.Object },
                new SceneObject("body") { new Column { Padding = new(20, 22, 26, 14) }, ((Element)screen.PropertiesContainer).Object }.Growing(),
            },
        };
        return screen;

        UiRect Place(float fromTop) => new() { AnchorLow = Anchor.BottomRight, AnchorHigh = Anchor.TopRight, OffsetLow = new(-Width, paletteHeight + 20), OffsetHigh = new(-20, -fromTop) };
    }
}
