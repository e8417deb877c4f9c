namespace Mirevale.Hud.Tutorial.Actions;

/// <summary>Points at a UI element with a short message. Replaces the previous hint.</summary>
public class TutorialAction_UIHint : TutorialAction_Tagged, IValidatable
{
    public string HintId = "";

    string Key => $"hint.{HintId}";

    protected override void Execute(SceneObject target)
    {
        ScreenManager.inst.HideAllCurrent<HintScreen>();
        ScreenManager.inst.Create(new HintScreenData { Target = target.Get<UiRect>()!, Text = MFormat.Localize(Key) });
    }

    IEnumerable<string> IValidatable.Validate() => HintId == "" || LocalizationValidator.HasKey(Key) ? [] : [$"'{Key}' has no text."];
}
