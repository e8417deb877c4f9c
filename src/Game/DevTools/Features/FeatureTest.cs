namespace Mirevale.DevTools.Features;

/// <summary>Tries out one thing, on a card with its name, its buttons and what has come of it. Words are those of the code: only developers read them.</summary>
public abstract class FeatureTest : Component
{
    public Label Result = Make.LongBody();

    /// <summary>Whatever comes of it is a result, a failure too.</summary>
    protected MButton Button(string text, Func<Task<string>> test)
    {
        MButton button = Make.Button().Sized(height: 52);
        button.Text!.Text = text;
        button.OnClickEvent += () => Try(test).Forget();
        return button;
    }

    /// <summary>Switched on by the screen that it comes to.</summary>
    /// <param name="shown">Beside the result.</param>
    protected SceneObject Card(Element[] shown, params Element[] buttons)
    {
        Label name = Make.Heading();
        name.Text = GetType().Name;
        SceneObject card = Make.Card(this, [name, Make.Columns([.. shown, Result.Growing()]), Make.Answers(buttons)]);
        card.Active = false;
        return card;
    }

    async Task Try(Func<Task<string>> test)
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
