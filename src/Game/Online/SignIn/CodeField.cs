namespace Mirevale.Online.SignIn;

/// <summary>For a code from a letter. It is a single field, so that the code can be pasted, but shows a place for each sign.</summary>
public class CodeField : Component
{
    public const int Length = 6;

    const float Blink = 0.5f;

    static readonly Vector2 PlaceSize = new(82, 104);

    public TextField Input;
    public List<Image> Places = [];
    public List<Label> Signs = [];
    public Sprite Usual, Edited;

    /// <summary>Gives it without blanks, and in large letters.</summary>
    public event Action<string>? Changed;

    public static CodeField Build()
    {
        var field = new CodeField { Input = new() { Label = { Color = Color.Clear } }, Usual = Assets.Get<Sprite>("UI/panel#field")!, Edited = Assets.Get<Sprite>("UI/panel#field-edited")! };
        var places = new SceneObject("code") { field, new Row { Spacing = 12, Align = Anchor.Center } };
        for (int i = 0; i < Length; i++)
        {
            Label sign = Make.Line().Centered();
            sign.FontSize = 52;
            Image place = Make.Plate("field");
            field.Signs.Add(sign);
            field.Places.Add(place);
            places.Add(new SceneObject("place") { new LayoutSize(PlaceSize.X, PlaceSize.Y), place, sign.Object });
        }
        places.Add(new SceneObject("typed") { UiRect.Fill().Floating(), new Image { Color = Color.Clear }, field.Input });
        return field;
    }

    protected override void OnCreated() => Input.Changed += Clean;

    protected override void OnLateFrame()
    {
        for (int i = 0; i < Length; i++)
        {
            bool isNext = Input.IsFocused && i == Input.Caret;
            Places[i].Sprite = isNext ? Edited : Usual;
            Signs[i].Text = i < Input.Text.Length ? RichText.Escape(Input.Text[i..(i + 1)]) : isNext && Clock.RealNow % (2 * Blink) < Blink ? "|".Color(Paint.Sky) : "";
        }
    }

    /// <summary>Another code that is pasted behind a whole one takes its place.</summary>
    void Clean(string text)
    {
        string code = string.Concat(text.Where(static sign => !char.IsWhiteSpace(sign))).ToUpperInvariant();
        code = code.Length < 2 * Length ? code[..Math.Min(code.Length, Length)] : code[^Length..];
        if (code != text)
            Input.SetQuietly(code);
        Changed?.Invoke(code);
    }
}
