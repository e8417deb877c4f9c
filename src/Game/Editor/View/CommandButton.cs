using Mirevale.Editor.Tools;

namespace Mirevale.Editor.View;

/// <summary>Lets a button stand for a command: it is grey while that can't be done.</summary>
public class CommandButton : Component
{
    public MButton Button;
    public EditorCommand Command;

    bool _isUsable = true;

    static MapEditor Editor => MapEditor.inst;

    protected override void OnCreated() => Button.OnClickEvent += () => Editor.Execute(Command);

    protected override void OnFrame()
    {
        if (Editor.IsReady && Editor.CanExecute(Command) != _isUsable)
            Button.SetInteractiable(_isUsable = !_isUsable);
    }
}
