namespace Mirevale.DevTools.Features;

/// <summary>Tests a single feature. Its card shows the class name, some buttons and the result. None of this is translated, because only developers see it.</summary>
public abstract class FeatureTest : Component
{
    public Label Result = UiKit.ScrollingBody();

    /// <summary>Creates a button that runs the test and shows its result, or the error message if it fails.</summary>
    protected MButton CreateButton(string text, Func<Task<string>> test)
    {
        MButton button = UiKit.Button().Sized(height: 52);
        button.Text!.Text = text;
        button.OnClickEvent += () => RunTest(test).Forget();
        return button;
    }

    /// <summary>Creates the test's card, which stays inactive until <see cref="FeaturesScreen"/> shows it.</summary>
    /// <param name="content">The elements to show next to the result.</param>
    protected SceneObject CreateCard(UiElement[] content, params UiElement[] buttons)
    {
        Label name = UiKit.Heading();
        name.Text = GetType().Name;
        SceneObject card = UiKit.Card(this, [name, UiKit.Columns([.. content, Result.Growing()]), UiKit.ButtonRow(buttons)]);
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
