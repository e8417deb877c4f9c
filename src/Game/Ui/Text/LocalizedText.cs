namespace Mirevale.Ui.Text;

/// <summary>Keeps a text in the player's language.</summary>
public class LocalizedText : TextLocalizer
{
    public Label Text;
    public string Prefix = "";
    public string Postfix = "";

    public void LocalizeText() => Text.Text = Prefix + Game.Localization.Get(Key).FixNewLine() + Postfix;

    protected override void OnEnabled()
    {
        Game.Localization.OnLanguageChanged += LocalizeText;
        LocalizeText();
    }

    protected override void OnDisabled() => Game.Localization.OnLanguageChanged -= LocalizeText;
}
