using System.Reflection;

namespace Korvo;

/// <summary>The developer console's window, with a button for each action.</summary>
public class ConsoleWindow : UIContainer
{
    static readonly Vector2 Size = new(960, 496);

    public SceneObject Actions;
    public CloseButton CloseButton;

    public override void Init()
    {
        CloseButton.OnClickEvent += Hide;
        foreach (MethodInfo action in ConsoleActions.All())
        {
            MButton button = CreateButton(action.Name);
            button.OnClickEvent += () => Run(action);
            Actions.Add(button.Object);
        }
    }

    public override void OnShow()
    {
    }

    public override void OnHide()
    {
    }

    /// <summary>Creates a small button. It makes no sound, because the game's sounds may not be loaded yet.</summary>
    internal static MButton CreateButton(string text)
    {
        MButton button = UiKit.Button().Silent();
        (button.Text!.Text, button.Text.FontSize) = (text, 13);
        button.Root.Object.Get<Row>()!.Padding = new(4, 0);
        button.Object.Name = text;
        return button;
    }

    internal static SceneObject Build()
    {
        var window = new ConsoleWindow { Actions = UiKit.Grid(columns: 4, aspect: 0.2f), CloseButton = UiKit.CloseButton().Silent() };
        Label title = UiKit.Title();
        title.Text = "Console";
        return UiKit.Window(window, Size, title, window.CloseButton, window.Actions);
    }

    void Run(MethodInfo action)
    {
        action.Invoke(null, BindingFlags.DoNotWrapExceptions, null, null, null);
        Hide();
    }
}
