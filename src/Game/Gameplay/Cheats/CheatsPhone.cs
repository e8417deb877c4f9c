namespace Mirevale.Gameplay.Cheats;

/// <summary>A phone with a keypad. Dialling a valid code triggers a cheat.</summary>
public class CheatsPhone : Component
{
    const float MinCallTime = 0.8f,   // seconds, real time
        MaxCallTime = 1.2f,   // seconds, real time
        DotsPerSecond = 3;   // dots that appear on the display during a call

    /// <summary>The animator layer that shows whether a code was accepted. Sits on top of the display's layer.</summary>
    const int AnswerLayer = 1;

    /// <summary>The symbols on the keypad, in the same order as its buttons.</summary>
    public List<SymbolConfig> Symbols;

    public Label TypedText, RequestingText;
    public Animator Animator;
    public AudioSource KeySource, LineSource;
    public Sound DialingAudio, BusyAudio, AcceptAudio;

    public int MaxCodeSize = 6;   // dialling starts as soon as a code has this many symbols
    public float DialDelay = 2;   // seconds after the last symbol until dialling starts

    double _lastClickTime, _dialEndTime, _dotsTimeOffset;
    List<PhoneCheatCode> _codes;
    readonly List<MButton> _buttons = [];

    /// <summary>Raised after a valid code has been dialled, just before its cheat is applied.</summary>
    public event Action<PhoneCheatCode>? OnApplyCode;

    public MReactiveProperty<PhoneState> State { get; } = new(PhoneState.Idle);
    public MReactiveProperty<string> Code { get; } = new("");

    PhoneCheatCode? MatchedCode => _codes.Find(code => code.Code == Code.Value);

    public enum PhoneState
    {
        Idle = 0,
        Dialing = 1,
    }

    public class SymbolConfig
    {
        public string Symbol;

        /// <summary>The letters printed below the symbol. Typing one of them on the keyboard also presses this button.</summary>
        public string Letters = "";
        public Sound ButtonAudio;
    }

    public void Init()
    {
        _codes = Assets.All<PhoneCheatCode>("Content/PhoneCheatCodes");
        GetAllInChildren(_buttons, includeInactive: true);
        for (int i = 0; i < _buttons.Count; i++)
        {
            SymbolConfig symbol = Symbols[i];
            _buttons[i].Text!.Text = symbol.Symbol;
            _buttons[i].OnClickEvent += () => OnButtonClick(symbol);
        }
        Animator.Play("Booting");
        Code.OnChanged += OnCodeChanged;
        State.OnChanged += OnStateChanged;
    }

    public void Tick()
    {
        foreach (SymbolConfig symbol in Symbols)
            if (TextField.Focused == null && (Input.Pressed(symbol.Symbol[0]) || symbol.Letters.Any(Input.Pressed)))
                Press(symbol.Symbol);
        if (TextField.Focused != null || Input.Pointer.Held)
            (_lastClickTime, _dialEndTime) = (Clock.RealNow, Math.Max(_dialEndTime, Clock.RealNow + DialDelay));   // the call closes the screen, so wait while the player is changing settings
        if (State.Value == PhoneState.Dialing && Clock.RealNow > _dialEndTime)
            HangUp();
        else if (State.Value == PhoneState.Idle && Code.Value != "" && Clock.RealNow > _lastClickTime + DialDelay)
            StartDialing();
        int dots = (int)Math.Ceiling((Clock.RealNow - _dotsTimeOffset) * DotsPerSecond) % 4;
        RequestingText.Text = MFormat.Localize("Request") + new string('.', dots);
    }

    public void Press(string symbol) => _buttons[Symbols.FindIndex(key => key.Symbol == symbol)].Click();

    public void StartDialing()
    {
        _dialEndTime = Clock.RealNow + MRandom.Range(MinCallTime, MaxCallTime);
        PlayLineSound(DialingAudio);
        State.Value = PhoneState.Dialing;
    }

    /// <summary>Applies a valid code immediately instead of waiting for the call to end.</summary>
    public void ApplyTypedCode()
    {
        if (MatchedCode != null)
            HangUp();
    }

    /// <summary>Enters a symbol. During a call, the keys only make a sound.</summary>
    void OnButtonClick(SymbolConfig symbol)
    {
        KeySource.Sound = symbol.ButtonAudio;
        KeySource.Play();
        if (State.Value != PhoneState.Idle)
            return;
        _lastClickTime = Clock.RealNow;
        Code.Value += symbol.Symbol;
    }

    void HangUp()
    {
        PhoneCheatCode? code = MatchedCode;
        State.Value = PhoneState.Idle;
        Code.Value = "";
        Animator.Play(code == null ? "CodeError" : "CodeAccept", AnswerLayer);
        PlayLineSound(code == null ? BusyAudio : AcceptAudio);
        if (code == null)
            return;
        OnApplyCode?.Invoke(code);
        PhoneCheats.Apply(code).Forget();
    }

    void OnCodeChanged(string previous, string code)
    {
        TypedText.Text = code;
        if (code.Length >= MaxCodeSize)
            StartDialing();
    }

    void OnStateChanged(PhoneState previous, PhoneState state)
    {
        if (state == PhoneState.Dialing)
            _dotsTimeOffset = Clock.RealNow;
        Animator.Play(state == PhoneState.Dialing ? "Dialing" : "Working");
    }

    void PlayLineSound(Sound sound)
    {
        LineSource.Sound = sound;
        LineSource.Play();
    }
}
