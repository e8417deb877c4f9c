using Mirevale.Economy.Requirements;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Menus.Main;

/// <summary>A button on the main menu that opens a feature.</summary>
public class MenuButton : Component
{
    static readonly Vector2 KeyCapAnchor = new(1, 0.25f);   // on buttons with text

    MenuEntry _entry;
    UINotificationDrawer _badge;
    MButton _button;

    public string Name => _entry.Name;

    string Text => MFormat.Localize("Menu." + Name);

    /// <param name="wins">How many times the player has won a level.</param>
    public void Draw(int wins)
    {
        Object.Active = wins >= _entry.MinWins && _entry.IsVisible();
        if (_entry.Requirement != null)
            DrawLock(_entry.Requirement());
        string? badge = _entry.GetBadgeText();
        _badge.Draw(badge != null, badge);
    }

    /// <summary>Updates the button of a feature the player has to unlock. Until they do, the text says what's missing.</summary>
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

    internal static IEnumerable<SceneObject> CreateAll(MenuArea area) => MenuEntry.All.Where(entry => entry.Area == area).Select(Build);

    static SceneObject Build(MenuEntry entry)
    {
        var drawer = new MenuButton { _entry = entry, _badge = UiKit.Badge() };
        MButton button = drawer._button = entry.Area switch
        {
            MenuArea.Named => CreateNamedButton(entry),
            MenuArea.Capsule => UiKit.PlainIconButton(entry.Icon),
            _ => UiKit.IconButton(entry.Icon),
        };
        if (entry.Area == MenuArea.Capsule)
            drawer._badge.Object.Scale = new(0.85f);
        button.OnClickEvent += drawer.Open;
        button.Object.Name = entry.Name;
        button.Object.Add(drawer);
        button.With(drawer._badge).WithTooltip(entry.Key, () => drawer.Text);
        return button.Object;
    }

    static MButton CreateNamedButton(MenuEntry entry)
    {
        MButton button = UiKit.Button(entry.Requirement == null ? "Menu." + entry.Name : "", icon: entry.Icon);   // if there's a requirement, DrawLock sets the text
        Row content = button.Root.Object.Get<Row>()!;
        (content.Align, content.Padding) = (Anchor.Left, content.Padding with { Right = 12 });
        button.Root.Object.Add(UiKit.KeyCap(entry.Key, KeyCapAnchor).Object);
        if (entry.Requirement != null)
            button.Shining().UIEffectAnimator!.UIEffect.Intensity = 0.35f;   // fainter than on the play button
        return button;
    }

    [GeneratedTextKeys("Menu.")]
    static IEnumerable<string> EntryNames => MenuEntry.All.Select(static entry => entry.Name);
}
