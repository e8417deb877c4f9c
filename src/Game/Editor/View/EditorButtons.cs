using Mirevale.Editor.Tools;

namespace Mirevale.Editor.View;

/// <summary>Creates the editor's buttons. Their tooltips show what they do and their shortcuts.</summary>
static class EditorButtons
{
    public static MButton CreateCommandButton(string icon, EditorCommand command) => BindCommand(CreateIconButton(icon, () => EditorShortcuts.GetLabel(command)), command);

    public static MButton BindCommand(MButton button, EditorCommand command)
    {
        button.Object.Add(new CommandButton { Button = button, Command = command });
        return button;
    }

    /// <summary>Creates a button that isn't connected to a command.</summary>
    public static MButton CreateIconButton(string icon, Func<string> getTooltip)
    {
        MButton button = UiKit.IconButton("close");
        button.Icon!.Sprite = Assets.Get<Sprite>("Maps/editor#" + icon);
        button.Object.Add(new Tooltip { Text = getTooltip });
        return button;
    }
}
