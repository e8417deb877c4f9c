using Mirevale.Editor.Tools;

namespace Mirevale.Editor.View;

/// <summary>Buttons that stand for commands. They are named, with their key, while the mouse rests on them.</summary>
static class EditorButtons
{
    public static MButton CreateCommandButton(string icon, EditorCommand command) => BindCommand(CreateIconButton(icon, () => EditorShortcuts.GetLabel(command)), command);

    public static MButton BindCommand(MButton button, EditorCommand command)
    {
        button.Object.Add(new CommandButton { Button = button, Command = command });
        return button;
    }

    /// <summary>Does something of its own.</summary>
    public static MButton CreateIconButton(string icon, Func<string> name)
    {
        MButton button = UiKit.IconButton("close");
        button.Icon!.Sprite = Assets.Get<Sprite>("Maps/editor#" + icon);
        button.Object.Add(new Tooltip { Text = name });
        return button;
    }
}
