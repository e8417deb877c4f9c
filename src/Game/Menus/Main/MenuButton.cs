using Mirevale.Economy.Requirements;
using Mirevale.Ui.Screens.Notices;

namespace Mirevale.Menus.Main;

/// <summary>Opens what a feature entered into the main menu.</summary>
public class MenuButton : Component
{
    /// <summary>Of a named one, for its key.</summary>
    static readonly Vector2 BelowBadge = new(1, 0.25f);

    MenuEntry _entry;
    UINotificationDrawer _badge;
    MButton _button;

    /// <summary>Of its entry.</summary>
    public string Name => _entry.Name;

    string Text => MFormat.Localize("Menu." + Name);

    /// <param name="wins">Of the player.</param>
    public void Draw(int wins)
    {
        Object.Active = wins >= _entry.FromWin && _entry.IsSeen();
        if (_entry.Requirement != null)
            DrawLock(_entry.Requirement());
        string? badge = _entry.Badge();
        _badge.Draw(badge != null, badge);
    }

    /// <summary>While it is locked it says what is missing.</summary>
    void DrawLock(RequirementCheckResult check)
    {
        _button.Icon!.Sprite = Assets.Get<Sprite>("UI/icons#" + (check.Success ? _entry.Icon : "lock"));
        _button.UIEffectAnimator!.Enabled = check.Success;
        _button.Text!.Text = check.Success ? Text : $"<size=75%>{Text} {check.Message}</size>";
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
        MButton button = drawer._button = entry.Place switch
        {
            MenuPlace.Named => Named(entry),
            MenuPlace.Capsule => Make.PlainIconButton(entry.Icon),
            _ => Make.IconButton(entry.Icon),
        };
        if (entry.Place == MenuPlace.Capsule)
            drawer._badge.Object.Scale = new(0.85f);
        button.OnClickEvent += drawer.Open;
        button.Object.Name = entry.Name;
        button.Object.Add(drawer);
        button.With(drawer._badge).WithTip(entry.Key, () => drawer.Text);
        return button.Object;
    }

    static MButton Named(MenuEntry entry)
    {
        MButton button = Make.Button(entry.Requirement == null ? "Menu." + entry.Name : "", icon: entry.Icon);   // a locked one says what is missing
        Row content = button.Root.Object.Get<Row>()!;
        (content.Align, content.Padding) = (Anchor.Left, content.Padding with { Right = 12 });
        button.Root.Object.Add(Make.KeyCap(entry.Key, BelowBadge).Object);
        if (entry.Requirement != null)
            button.Shining().UIEffectAnimator!.UIEffect.Intensity = 0.35f;   // fainter than on Play
        return button;
    }

    [TextFamily("Menu.")]
    static IEnumerable<string> Names => MenuEntry.All.Select(static entry => entry.Name);
}
