namespace Mirevale.Stick.Behaviour.Speech;

/// <summary>A line a figure can say: text, a sprite or both.</summary>
public class DialogueConfig : IRandomWeight, IValidatable
{
    public string Text = "";   // localisation key
    public Sprite? Sprite;
    public float Chance = 0.5f;   // relative to the other lines

    public int RandomWeight => (int)(Chance * 1000);

    public IEnumerable<string> Validate() => Text == "" || LocalizationValidator.HasKey(Text) ? [] : [$"Text '{Text}' isn't a localization key."];
}
