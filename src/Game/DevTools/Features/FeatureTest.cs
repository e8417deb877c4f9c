namespace Mirevale.DevTools.Features;

/// <summary>Tries out one thing, on a card with its name, its buttons and what has come of it. Words are those of the code: only developers read them.</summary>
public abstract class FeatureTest : Component
{
    public Label Result = UiKit.ScrollingBody();

    /// <summary>Whatever comes of it is a result, a failure too.</summary>
    protected MButton CreateButton(string text, Func<Task<string>> test)
    {
        MButton button = UiKit.Button().Sized(height: 52);
        button.Text!.Text = text;
        button.OnClickEvent += () => RunTest(test).Forget();
        return button;
    }

    /// <summary>Switched on by the screen that it comes to.</summary>
    /// <param name="shown">Beside the result.</param>
    protected SceneObject CreateCard(Element[] shown, params Element[] buttons)
    {
        Label name = UiKit.Heading();
        name.Text = GetType().Name;
        SceneObject card = UiKit.Card(this, [name, UiKit.Columns([.. shown, Result.Growing()]), UiKit.ButtonRow(buttons)]);
        card.Active = false;
        return card;
    }

    async Task RunTest(Func<Task<string>> test)
    {
        Result.Text = "...";
        string result;
        try
        {
            result = await test();
        }
        catch (Exception e)
        {
            result = e.Message;
        }
        EngineLog.Info($"[{GetType().Name}] {result}");
        Result.Text = RichText.Escape(result);
    }
}
