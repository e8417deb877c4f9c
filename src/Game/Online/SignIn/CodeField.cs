namespace Mirevale.Online.SignIn;

/// <summary>An input field for a code sent by email. Shows a box for each character, but is a single text field so players can paste the code.</summary>
public class CodeField : Component
{
    public const int CodeLength = 6;

    const float CaretBlinkTime = 0.5f;   // seconds

    static readonly Vector2 BoxSize = new(82, 104);

    public TextField Input;
    public List<Image> Boxes = [];
    public List<Label> CharacterLabels = [];
    public Sprite NormalSprite, FocusedSprite;

    /// <summary>Raised with the code in upper case and without spaces.</summary>
    public event Action<string>? Changed;

    public static CodeField Build()
    {
        var field = new CodeField { Input = new() { Label = { Color = Color.Clear } }, NormalSprite = Assets.Get<Sprite>("UI/panel#field")!, FocusedSprite = Assets.Get<Sprite>("UI/panel#field-edited")! };
        var boxes = new SceneObject("code") { field, new Row { Spacing = 12, Align = Anchor.Center } };
        for (int i = 0; i < CodeLength; i++)
        {
            Label character = UiKit.Line().Centered();
            character.FontSize = 52;
            Image box = UiKit.PanelImage("field");
            field.CharacterLabels.Add(character);
            field.Boxes.Add(box);
            boxes.Add(new SceneObject("box") { new LayoutSize(BoxSize.X, BoxSize.Y), box, character.Object });
        }
        boxes.Add(new SceneObject("input") { UiRect.Fill().Floating(), new Image { Color = Color.Clear }, field.Input });
        return field;
    }

    protected override void OnCreated() => Input.Changed += NormalizeCode;

    protected override void OnLateFrame()
    {
        for (int i = 0; i < CodeLength; i++)
        {
            bool isNext = Input.IsFocused && i == Input.Caret;
            Boxes[i].Sprite = isNext ? FocusedSprite : NormalSprite;
            CharacterLabels[i].Text = i < Input.Text.Length ? RichText.Escape(Input.Text[i..(i + 1)]) : isNext && Clock.RealNow % (2 * CaretBlinkTime) < CaretBlinkTime ? "|".Color(Palette.Sky) : "";
        }
    }

    /// <summary>Removes spaces and converts the code to upper case. If the player pastes a new code behind the old one, keeps only the new code.</summary>
    void NormalizeCode(string text)
    {
        string code = string.Concat(text.Where(static character => !char.IsWhiteSpace(character))).ToUpperInvariant();
        code = code.Length < 2 * CodeLength ? code[..Math.Min(code.Length, CodeLength)] : code[^CodeLength..];
        if (code != text)
            Input.SetWithoutNotify(code);
        Changed?.Invoke(code);
    }
}
