using Mirevale.Editor.Tools;

namespace Mirevale.Editor.View;

/// <summary>Connects a button to an editor command. Greys it out while the command isn't available.</summary>
public class CommandButton : Component
{
    public MButton Button;
    public EditorCommand Command;

    bool _isInteractable = true;

    static MapEditor Editor => MapEditor.inst;

    protected override void OnCreated() => Button.OnClickEvent += () => Editor.Execute(Command);

    protected override void OnFrame()
    {
        if (Editor.IsReady && Editor.CanExecute(Command) != _isInteractable)
            Button.SetInteractiable(_isInteractable = !_isInteractable);
    }
}
