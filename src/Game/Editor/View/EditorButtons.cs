using Mirevale.Editor.Tools;

namespace Mirevale.Editor.View;

/// <summary>Buttons that stand for commands. They are named, with their key, while the mouse rests on them.</summary>
static class EditorButtons
{
    public static MButton Command(string icon, EditorCommand command) => Commanding(Icon(icon, () => EditorShortcuts.NameOf(command)), command);

    public static MButton Commanding(MButton button, EditorCommand command)
    {
        button.Object.Add(new CommandButton { Button = button, Command = command });
        return button;
    }

    /// <summary>Does something of its own.</summary>
    public static MButton Icon(string icon, Func<string> name)
    {
        MButton button = Make.IconButton("close");
        button.Icon!.Sprite = Assets.Get<Sprite>("Maps/editor#" + icon);
        button.Object.Add(new Tip { Text = name });
        return button;
    }
}
