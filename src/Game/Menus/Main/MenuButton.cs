using Mirevale.Economy.Requirements;

namespace Mirevale.Menus.Main;

/// <summary>Opens what a feature entered into the main menu.</summary>
public class MenuButton : Component
{
    MenuEntry _entry;
    UINotificationDrawer _badge;
    MButton _button;

    public void Draw()
    {
        if (_entry.Requirement != null)
            DrawLock(_entry.Requirement());
        string? badge = _entry.Badge();
        _badge.Draw(badge != null, badge);
    }

    /// <summary>While it is locked it says what is missing.</summary>
    void DrawLock(RequirementCheckResult check)
    {
        _button.Icon!.Sprite = Assets.Get<Sprite>("UI/icons#" + (check.Success ? _entry.Icon : "lock"));
        string name = MFormat.Localize("Menu." + _entry.Name);
        _button.Text!.Text = check.Success ? name : $"<size=75%>{name} {check.Message}</size>";
    }

    void Open()
    {
        if (_entry.Requirement?.Invoke().Success != false)
            _entry.Open();
        else
            Shake(_button.Icon!.Object);
    }

    static void Shake(SceneObject icon)
    {
        Tween.Complete(icon);
        icon.ShakeAngle(40, 0.3f).InRealTime();
    }

    /// <summary>All that features entered for a place.</summary>
    internal static IEnumerable<SceneObject> For(MenuPlace place) => MenuEntry.All.Where(entry => entry.Place == place).Select(Build);

    static SceneObject Build(MenuEntry entry)
    {
        var drawer = new MenuButton { _entry = entry, _badge = Make.Badge() };
        MButton button = entry.Place == MenuPlace.Named ? Named(entry) : Make.IconButton(entry.Icon);
        drawer._button = button;
        button.OnClickEvent += drawer.Open;
        button.Object.Name = entry.Name;
        button.Object.Add(drawer);
        return button.With(drawer._badge).Object;
    }

    static MButton Named(MenuEntry entry)
    {
        MButton button = Make.Button(entry.Requirement == null ? "Menu." + entry.Name : "", icon: entry.Icon);   // a locked one says what is missing
        button.Root.Object.Get<Row>()!.Align = Spot.Left;
        return button;
    }

    [TextFamily("Menu.")]
    static IEnumerable<string> Names => MenuEntry.All.Where(static entry => entry.Place == MenuPlace.Named).Select(static entry => entry.Name);
}
