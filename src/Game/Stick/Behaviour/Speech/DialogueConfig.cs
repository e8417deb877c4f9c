namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>Something to say: a text, a picture or both.</summary>
public class DialogueConfig : IRandomWeight, IValidatable
{
    /// <summary>The key of the text.</summary>
    public string Text = "";
    public Sprite? Sprite;

    /// <summary>Next to the other lines.</summary>
    public float Chance = 0.5f;

    public int RandomWeight => (int)(Chance * 1000);

    public IEnumerable<string> Validate() => Text == "" || LocalizationValidator.IsText(Text) ? [] : [$"Text '{Text}' has no text."];
}
